/*
 * Checks which memory ranges DriverCompiler.FindCode picks from lines laid out like Linux's /proc
 * maps.
 */
using Quillon.Desktop;

namespace Quillon.Rendering.Tests;

public sealed class DriverCompilerTests
{
    /// <summary>Data that went back would be lost, and the driver with it.</summary>
    [Fact]
    public void Of_all_that_is_mapped_only_the_compilers_code_goes_back()
    {
        string[] maps =
        [
            "20000000-24000000 r--p 00000000 08:01 42 /usr/lib/libLLVM-15.so.1",
            "24000000-2a77c000 r-xp 04000000 08:01 42 /usr/lib/libLLVM-15.so.1",
            "2a77c000-2af9a000 r--p 0a77c000 08:01 42 /usr/lib/libLLVM-15.so.1",
            "2af9a000-2b000000 rw-p 0af9a000 08:01 42 /usr/lib/libLLVM-15.so.1",
            "2b000000-2b200000 r-xp 00000000 08:01 43 /usr/lib/libc.so.6",
            "2c000000-2c001000 rwxp 00000000 00:00 0 ",
        ];

        // Only the r-xp range of libLLVM counts, given as start and length: 0x2a77c000 -
        // 0x24000000 = 0x677c000. Its read-only and writable parts, libc's code and the nameless
        // executable range all stay out.
        Assert.Equal([((nint)0x24000000, 0x677c000)], DriverCompiler.FindCode(maps));
    }
}
