# Sourced by ./play, ./test and ./package: installs what is missing and builds everything.

packages=(
    clang-19 lld-19 clang-tidy-19 clang-format-19 libclang-rt-19-dev libstdc++-12-dev
    cmake ninja-build ccache pkg-config
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libsdl2-mixer-dev libgl1-mesa-dri
    librsvg2-dev libcairo2-dev libzstd-dev libcurl4-openssl-dev libsystemd-dev
    libsqlite3-dev libsqlitecpp-dev nlohmann-json3-dev libfmt-dev libgtest-dev
)

install_missing_packages() {
    local installed missing=() as_root=()
    installed=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null || true)
    for package in "${packages[@]}"; do
        grep -qx "installed $package" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    [ "$(id -u)" -eq 0 ] || as_root=(sudo)
    echo "Installing ${missing[*]}"
    "${as_root[@]}" apt-get update -qq
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# build PRESET [TARGET...]: the programs can then be found in build/, whatever the preset.
build() {
    local preset=$1
    shift
    install_missing_packages
    [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset"
    ninja -C "build/$preset" "$@"
    for program in game preview robot bundle levels bench; do
        [ -e "build/$preset/$program" ] && ln -sfn "$preset/$program" "build/$program"
    done
    ln -sfn "$preset/compile_commands.json" build/compile_commands.json
}
