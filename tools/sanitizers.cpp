// What the sanitizers are told, for every program that is built with them.
extern "C" const char* __asan_default_options() {
    // The last: GCC 12 guesses the size of thread-local memory that loaded libraries (drivers) take. Where
    // such a block lies 16 bytes into a page the guess is nonsense, and the search for leaks crashes. Without
    // it the search still finds its way to that memory.
    return "exitcode=99:handle_abort=1:detect_stack_use_after_return=1:intercept_tls_get_addr=0";
}

extern "C" const char* __ubsan_default_options() {
    return "print_stacktrace=1";
}

// Graphics drivers and their libraries keep memory until the process ends.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libSDL2\n"
           "leak:libEGL\n"
           "leak:libGLESv2\n"
           "leak:libGLdispatch\n"
           "leak:libgallium\n"
           "leak:_dri.so\n"
           "leak:libLLVM\n";
}

extern "C" const char* __lsan_default_options() {
    return "exitcode=99:print_suppressions=0";
}

// Drivers stay loaded to the end, or the search for leaks couldn't tell whose memory is left.
extern "C" int dlclose(void*) {
    return 0;
}
