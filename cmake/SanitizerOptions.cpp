/// What the sanitisers are told before a program starts. Their search for leaks may take the memory that a
/// library has for each thread for that of an older system, and ends the program with an error of its own.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}
