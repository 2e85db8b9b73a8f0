# Functions that ./play, ./test and the other scripts share. They source this file in the project's folder.

say() { if [ -t 1 ]; then printf '\033[1m%s\033[0m\n' "$*"; else echo "$*"; fi; }

# Shows what it reads as one line that changes; a log gets nothing of it.
show_live() {
  if [ -t 1 ]; then
    while read -r line; do printf '\r\033[K%.78s' "$line"; done
    printf '\r\033[K'
  else
    cat >/dev/null
  fi
}

# known_to_apt NAMES: those of the sorted names that apt can install. Other versions of Debian lack some of them.
known_to_apt() { comm -12 <(echo "$1") <(apt-cache pkgnames | sort); }

# run_apt ARGUMENTS...: runs apt-get as root. A new system may be updating itself, which locks apt, so this waits for
# up to five minutes. apt's own option for that leaves out the locks of its lists and downloads.
run_apt() {
  local root=() status errors
  [ "$(id -u)" = 0 ] || root=(sudo)
  SECONDS=0
  while
    status=0
    errors=$("${root[@]}" env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get "$@" 2>&1 >&3) || status=$?
    [[ $errors == *"Could not get lock"* ]] && ((SECONDS < 300))
  do
    echo "Waiting until the system has updated itself"
    sleep 2
  done 3>&1
  [ -z "$errors" ] || echo "$errors" >&2
  return $status
}

# install_packages [LIST...]: installs the packages of packages.txt and of the given lists, through apt. Without apt
# it names the missing programs and goes on; CMake will name the missing libraries.
install_packages() {
  local lists=(packages.txt "$@") missing
  if command -v apt-get >/dev/null; then
    missing=$(comm -23 <(sed -E 's/[[:space:]]*#.*//; /^$/d' "${lists[@]}" | sort) \
                       <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort))
    [ -z "$missing" ] && return
    # A new system has no lists of packages before the first update, so that apt knows no name yet.
    if [ -z "$(known_to_apt "$missing")" ] && compgen -G "/var/lib/apt/lists/*_Packages*" >/dev/null; then
      say "Going on without" $missing", which apt doesn't know"
      return
    fi
    say "Installing" $missing
    {
      run_apt update -qq &&
        # apt installs nothing at all if it doesn't know one of the names.
        run_apt install -y -q --no-install-recommends $(known_to_apt "$missing")
    } | show_live || say "Could not install all of them; going on with what is there"
  else
    missing=$(sed -nE 's/^([^# ]+) +# ([^: ]+): .*/\2 \1/p' "${lists[@]}" | while read -r program package; do
      command -v "$program" >/dev/null || echo "$program (Debian's package $package)"
    done)
    [ -z "$missing" ] || say "Missing here, please install:"$'\n'"$missing"
  fi
}

# build PRESET TARGETS...
build() {
  local preset=$1
  shift
  # Ninja configures again by itself when a CMake file has changed, but it doesn't know of the presets.
  if [ ! build/"$preset"/build.ninja -nt CMakePresets.json ]; then
    cmake --preset "$preset" >/dev/null  # Errors go to the error stream.
  fi
  cmake --build --preset "$preset" --target "$@"
}
