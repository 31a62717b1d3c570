# Sourced by ./run, ./test and ./benchmark: gets a fresh machine ready.

# Room for 16 MB of new objects: .NET would take so little that it tidies up several times while one screen opens.
export DOTNET_GCgen0size=${DOTNET_GCgen0size:-0x1000000}
# Large pages for what the driver takes: the system hands out the interface's pictures much faster than in small ones.
export GLIBC_TUNABLES=${GLIBC_TUNABLES:-glibc.malloc.hugetlb=1}

# What each system calls the libraries that the window, the tests' virtual display and .NET need.
packages() {
  case $1:$2 in
    apt-get:window) echo libgl1 libx11-6 libxcursor1 libxrandr2 libxinerama1 libxi6 libicu-dev ;;
    apt-get:display) echo xvfb libgl1-mesa-dri ;;
    dnf:window) echo mesa-libGL libX11 libXcursor libXrandr libXinerama libXi libicu ;;
    dnf:display) echo xorg-x11-server-Xvfb mesa-dri-drivers ;;
    pacman:window) echo libglvnd libx11 libxcursor libxrandr libxinerama libxi icu ;;
    pacman:display) echo xorg-server-xvfb mesa ;;
  esac
}

has_display() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}" ] || [ -n "${WAYLAND_DISPLAY:-}" ]; }

has_library() { PATH=$PATH:/sbin:/usr/sbin ldconfig -p | grep "$1" >/dev/null; }

is_missing() {
  case $1 in
    window) for l in libGL.so.1 libX11.so.6 libXcursor.so.1 libXrandr.so.2 libXinerama.so.1 libXi.so.6 libicuuc.so; do has_library $l || return 0; done ;;
    display) command -v Xvfb >/dev/null || return 0 ;;
  esac
  return 1
}

# set_up window|display ...: installs what is missing, or says how.
set_up() {
  if ! command -v dotnet >/dev/null || ! dotnet --list-sdks | grep '^10\.' >/dev/null; then
    echo "The .NET 10 SDK is needed: https://dotnet.microsoft.com/download/dotnet/10.0" >&2
    exit 1
  fi
  [ "$(uname)" = Linux ] || return 0

  local manager wanted="" what install
  for manager in apt-get dnf pacman ""; do command -v "$manager" >/dev/null && break; done
  for what in "$@"; do if is_missing "$what"; then wanted="$wanted $(packages "$manager" "$what")"; fi; done
  [ -n "$wanted" ] || return 0
  if [ -z "$manager" ]; then
    echo "These libraries are needed: OpenGL, X11 (with Xcursor, Xrandr, Xinerama, Xi), ICU; for tests also Xvfb." >&2
    exit 1
  fi

  case $manager in
    apt-get) install="apt-get install -y$wanted" ;;
    dnf) install="dnf install -y$wanted" ;;
    pacman) install="pacman -S --noconfirm$wanted" ;;
  esac
  local as_root=""
  if [ "$(id -u)" != 0 ]; then
    as_root="sudo "
    if ! sudo -n true 2>/dev/null; then
      echo "Some system libraries are missing. This installs them:" >&2
      echo "  sudo $install" >&2
      exit 1
    fi
  fi
  echo "Installing missing system libraries:$wanted"
  # A fresh machine may not have its package lists yet.
  [ "$manager" != apt-get ] || ${as_root}apt-get update -qq || true
  ${as_root}env DEBIAN_FRONTEND=noninteractive $install >/dev/null
}

# Gives this script, and what it starts, a display that nobody sees. Xvfb chooses its number itself: a free one that a script
# finds may be another program's a moment later. Without -noreset it would refuse to answer for a moment after each last window.
open_virtual_display() {
  local number
  exec 9< <(exec Xvfb -displayfd 1 -screen 0 1920x1080x24 -nolisten tcp -noreset 2>/dev/null)
  virtual_display=$!
  trap 'kill $virtual_display 2>/dev/null' EXIT
  if ! read -r number <&9; then
    echo "No virtual display can be opened." >&2
    exit 1
  fi
  export DISPLAY=:$number
  unset XAUTHORITY WAYLAND_DISPLAY
}

# The program, compiled ahead of time so that it starts at once.
program=artifacts/program/HaldenReach
build_program() {
  dotnet publish app --configuration Release --use-current-runtime --self-contained false --output artifacts/program \
    -property:PublishReadyToRun=true --verbosity quiet --nologo -consoleLoggerParameters:ErrorsOnly
}
