/*
 * Checks that values survive being turned into bytes and back, that unsuitable bytes are refused,
 * and that saved files stay inside the data folder. The byte tests share one header; the file test
 * works on a folder of its own within a test host.
 */
using Korvane.Game.Infrastructure.Utils;
using Quillon.Testing;

namespace Korvane.Game.Tests.Helpers;

public sealed class FileStorageTests
{
    private const string Header = "0001000000FFFFFFFF0100000000000000";

    [Theory]
    [InlineData("Hi", "0601000000024869")]
    [InlineData(7, "04010000000C53797374656D2E496E74333201000000076D5F76616C7565000807000000")]
    [InlineData(new short[] { 1, -1 }, "0F0100000002000000070100FFFF")]
    [InlineData(new[] { "я", null }, "1101000000020000000602000000" + "02D18F0A")]
    public void Plain_values_as_bytes(object value, string body)
    {
        // The exact bytes are compared before they are read back. A round trip alone would still
        // pass if writer and reader changed together, and then data stored earlier could no longer
        // be read.
        var bytes = FileStorageUtils.ObjectToByteArray(value)!;
        Assert.Equal(Header + body + "0B", Convert.ToHexString(bytes));
        Assert.Equal(value, FileStorageUtils.ByteArrayToObject(bytes));
    }

    /// <summary>
    /// These bodies are joined to the header as they stand, so a row that is meant to be complete
    /// carries its own ending. Refusal must come as InvalidDataException, not as whatever error the
    /// damage happens to cause.
    /// </summary>
    [Theory]
    [InlineData("04010000000A53797374656D2E55726901000000076D5F76616C75650008070000000B", Label = "another class")]
    [InlineData("0F01000000FFFFFF7F080B", Label = "more numbers than bytes")]
    [InlineData("06010000000548", Label = "it breaks off")]
    public void Bytes_never_build_anything_else(string body) =>
        Assert.Throws<InvalidDataException>(() => FileStorageUtils.ByteArrayToObject(Convert.FromHexString(Header + body)));

    [Fact]
    public void Files_stay_among_the_data()
    {
        using var test = new TestHost();
        FileStorageUtils.SaveFileToPersistent("notes", "a.txt", "Привет");
        Assert.Equal("Привет", FileStorageUtils.LoadFileFromPersistent("notes", "a.txt"));
        // Loading with removal returns null even though the file was there, and the next load
        // finds nothing.
        Assert.Null(FileStorageUtils.LoadFileFromPersistent("notes", "a.txt", remove: true));
        Assert.Null(FileStorageUtils.LoadFileFromPersistent("notes", "a.txt"));
        // The folder climbs out of the data by its dots, which is refused with an exception and
        // not with null.
        Assert.Throws<ArgumentException>(() => FileStorageUtils.LoadFileFromPersistent("notes/../..", "a.txt"));
    }
}
