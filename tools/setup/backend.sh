# How ./play gets a backend. It sets `root` and `programs`, reads common.sh, and then this file.

backend=$programs/valdor-backend

# The same folder that the program takes by itself.
backend_folder() {
    local data=${XDG_DATA_HOME:-${HOME:+$HOME/.local/share}}
    echo "${data:-$root/build/data}/valdor/backend"
}

# The game's hub port is fixed, so where another program has it, the next loopback address serves. Those from .100 are for
# tools/evening.
start_backend() {
    local folder=$1 last_byte
    for last_byte in {1..99}; do
        read -r _ < <(setsid "$backend" --folder "$folder" --host "127.0.0.$last_byte" --while-held "$folder/players.lock" \
            < /dev/null 2> "$folder/log" 7>&- 8>&-) && return
        [ -s "$folder/log" ] || stop "The local backend did not start, and could not even write why: the disk with $folder may be full."
        grep -q "Address already in use" "$folder/log" || stop "The local backend did not start: $(< "$folder/log")"
    done
    stop "The local backend did not start, as its ports are in use from 127.0.0.1 to 127.0.0.99." \
        "Start it on another address of this machine with ./play --backend-only --host ADDRESS; the next ./play joins it."
}

# The game itself could only say that there is no connection.
check_other_backend() {
    if [ -z "${VALDOR_AUTHORITY:-}" ]; then
        say "VALDOR_AUTHORITY isn't set, so a local backend won't be trusted: it must name a copy of that backend's authority.pem."
    elif ! grep -q "BEGIN CERTIFICATE" "$VALDOR_AUTHORITY" 2> /dev/null; then
        stop "VALDOR_AUTHORITY must name a copy of the other backend's authority.pem; there is none at $VALDOR_AUTHORITY."
    fi
}

# Starts the backend unless it runs, and exports where it is. Each player holds a shared lock until this process ends, and
# a backend that was started here ends with the last of them.
join_backend() {
    [ -z "${VALDOR_BASE_URL:-}" ] || { check_other_backend; return 0; }
    local folder name value
    folder=$(backend_folder)
    (umask 077 && mkdir -p "$folder" && touch "$folder"/{players.lock,start.lock,log})
    {
        flock --shared 7
        flock 8
        timeout 10 "$backend" --folder "$folder" help &> /dev/null || start_backend "$folder"
        # Not the game itself: whatever it opens, a browser say, would inherit the lock.
        setsid tail --pid=$$ --sleep-interval=0.2 -f /dev/null < /dev/null &> /dev/null 8>&- &
    } 7< "$folder/players.lock" 8< "$folder/start.lock"
    export VALDOR_BACKEND_FOLDER=$folder
    while IFS== read -r name value; do
        case $name in VALDOR_BASE_URL | VALDOR_AUTHORITY) export "$name=$value" ;; esac
    done < "$folder/addresses"
}
