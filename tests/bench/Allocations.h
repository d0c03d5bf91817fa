#pragma once

/// How often this thread has asked for memory so far. A frame in which nothing new happens never should.
long Allocations();
