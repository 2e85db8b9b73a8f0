# Shared by ./play and ./test, which source it in the project's folder: installs what is missing, and builds.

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

# On Debian and its kin, through apt. Elsewhere it names the programs that are missing and goes on: CMake names
# the libraries.
install_packages() {
  local missing
  if command -v apt-get >/dev/null; then
    missing=$(comm -23 <(sed -E 's/[[:space:]]*#.*//; /^$/d' packages.txt | sort) \
                       <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort))
    [ -z "$missing" ] && return
    say "Installing" $missing
    local root=()
    [ "$(id -u)" = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -qq &&
      "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends $missing |
      show_live ||
      say "Could not install all of them; going on with what is there"
  else
    missing=$(sed -nE 's/^([^# ]+) +# ([^: ]+): .*/\2 \1/p' packages.txt | while read -r program package; do
      command -v "$program" >/dev/null || echo "$program (Debian's package $package)"
    done)
    [ -z "$missing" ] || say "Missing here, please install:"$'\n'"$missing"
  fi
}

# build PRESET TARGETS...
build() {
  local preset=$1
  shift
  # Ninja plans again by itself when a CMake file has changed, but doesn't know of the presets.
  if [ ! build/"$preset"/build.ninja -nt CMakePresets.json ]; then
    cmake --preset "$preset" >/dev/null  # faults go to the error stream
  fi
  cmake --build --preset "$preset" --target "$@"
}
