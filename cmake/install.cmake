# `cmake --install build/play --prefix DIR` installs the game, and CPack packs it. The program finds its bundles in
# share/tinwood beside its own folder, wherever that lies.
include(GNUInstallDirs)

# Everybody may use the game, whatever the umask of whoever installs or packs it. install() would apply that to the
# folders that it creates, and so would file() to those above the prefix. A folder that holds something already keeps
# its permissions.
install(CODE "
  set(folder \"\$ENV{DESTDIR}\${CMAKE_INSTALL_PREFIX}\")
  execute_process(COMMAND sh -c [[umask 022 && mkdir -p \"$0\"]] \"\${folder}\" COMMAND_ERROR_IS_FATAL ANY)
  foreach(part . ${CMAKE_INSTALL_BINDIR} ${CMAKE_INSTALL_DATADIR} ${CMAKE_INSTALL_DATADIR}/tinwood
          ${CMAKE_INSTALL_DATADIR}/applications ${CMAKE_INSTALL_DATADIR}/pixmaps ${CMAKE_INSTALL_DATADIR}/doc
          ${CMAKE_INSTALL_DATADIR}/doc/tinwood ${CMAKE_INSTALL_DATADIR}/doc/tinwood/fonts)
    file(MAKE_DIRECTORY \"\${folder}/\${part}\")
    file(GLOB held \"\${folder}/\${part}/*\")
    if(NOT held)
      file(CHMOD \"\${folder}/\${part}\" PERMISSIONS OWNER_READ OWNER_WRITE OWNER_EXECUTE
           GROUP_READ GROUP_EXECUTE WORLD_READ WORLD_EXECUTE)
    endif()
  endforeach()")

install(PROGRAMS $<TARGET_FILE:game> DESTINATION ${CMAKE_INSTALL_BINDIR} RENAME tinwood)
install(CODE "
  set(bundles \"\$ENV{DESTDIR}\${CMAKE_INSTALL_PREFIX}/${CMAKE_INSTALL_DATADIR}/tinwood\")
  file(GLOB folders LIST_DIRECTORIES true RELATIVE \"${CONTENT_FOLDER}\" \"${CONTENT_FOLDER}/[a-z]*\")
  foreach(bundle IN LISTS folders)
    message(STATUS \"Packing: \${bundles}/\${bundle}.zip\")
    file(GLOB parts RELATIVE \"${CONTENT_FOLDER}/\${bundle}\" \"${CONTENT_FOLDER}/\${bundle}/*\")
    execute_process(COMMAND \"${CMAKE_COMMAND}\" -E tar cf \"\${bundles}/\${bundle}.zip.new\" --format=zip \${parts}
                    WORKING_DIRECTORY \"${CONTENT_FOLDER}/\${bundle}\" COMMAND_ERROR_IS_FATAL ANY)
    file(CHMOD \"\${bundles}/\${bundle}.zip.new\" PERMISSIONS OWNER_READ OWNER_WRITE GROUP_READ WORLD_READ)
    # A game that is running keeps the old file.
    file(RENAME \"\${bundles}/\${bundle}.zip.new\" \"\${bundles}/\${bundle}.zip\")
  endforeach()")

install(FILES packaging/tinwood.desktop DESTINATION ${CMAKE_INSTALL_DATADIR}/applications)
install(FILES ${CONTENT_FOLDER}/ui/Assets/GameRes/UI/Slot/Head/EvolutionaryTree/acorn.png
        DESTINATION ${CMAKE_INSTALL_DATADIR}/pixmaps RENAME tinwood.png)
install(FILES content/fonts/LICENSE-DejaVu.txt content/fonts/LICENSE-NotoSansCJK.txt
        DESTINATION ${CMAKE_INSTALL_DATADIR}/doc/tinwood/fonts)

set(CPACK_GENERATOR DEB TGZ)
set(CPACK_PACKAGE_NAME tinwood)
set(CPACK_PACKAGE_VERSION ${PROJECT_VERSION})
set(CPACK_PACKAGE_CONTACT "The makers of Tinwood <tinwood@localhost>")
set(CPACK_PACKAGE_DESCRIPTION_SUMMARY "Action roguelike in a greenhouse of clockwork beasts")
set(CPACK_PACKAGING_INSTALL_PREFIX /usr)
set(CPACK_STRIP_FILES ON)
set(CPACK_DEBIAN_FILE_NAME DEB-DEFAULT)
set(CPACK_DEBIAN_PACKAGE_SECTION games)
set(CPACK_DEBIAN_PACKAGE_SHLIBDEPS ON)
set(CPACK_DEBIAN_PACKAGE_DEPENDS "libegl1, libgl1, libgl1-mesa-dri")  # SDL loads OpenGL at run time.
include(CPack)
