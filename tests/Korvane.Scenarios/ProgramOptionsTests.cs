/*
 * Checks how the command line is read: wrong arguments give no options but a written complaint,
 * and a world's address is completed from whatever was typed. Both tests go through TryParse,
 * which returns null on failure.
 */
using Korvane.CommandLine;

namespace Korvane.Scenarios;

public sealed class ProgramOptionsTests
{
    /// <summary>
    /// Has 64 hexadecimal digits in mixed case, and must come out exactly as typed.
    /// </summary>
    private const string Mark = "0123456789abcdefABCDEF01234567890123456789abcdefABCDEF0123456789";

    /// <summary>
    /// Each complaint is only a part of the expected text. The last two rows show that a mark that
    /// is too short is refused, and so is an empty one after the #, rather than being taken for no
    /// mark.
    /// </summary>
    [Theory]
    [InlineData("Did you mean --gallery?", "--galery", "hud")]
    [InlineData("Did you mean --world-only?", "--worldonly")]
    [InlineData("--shot needs a value", "--enter", "--shot")]
    [InlineData("not 5", "--at", "5")]
    [InlineData("--port can't be abc", "--port", "abc")]
    [InlineData("--port can't be 70000. It takes a number up to 65535", "--port", "70000")]
    [InlineData("--size looks like 1280x720, not 5", "--size", "5")]
    [InlineData("--size can't be axb", "--size", "axb")]
    [InlineData("--hurry goes only", "--hurry", "--services", "http://127.0.0.1:4100/api/")]
    [InlineData("A script needs somebody in the city: add --enter", "--play", "w 2,e,shot me.png")]
    [InlineData("'shoot run.png' can't be played: there are only hold, ", "--enter", "--play", "w+leftShift 2,shoot run.png")]
    [InlineData("No preset is called best", "--quality", "best")]
    [InlineData("ftp://a.example is no world's address", "--services", "ftp://a.example")]
    [InlineData("no world's address", "--services", "")]
    [InlineData("isn't whole", "--services", "192.168.1.5:4100#AB12")]
    [InlineData("isn't whole", "--services", "192.168.1.5:4100#")]
    public void A_wrong_command_line_is_told_what_is_wrong(string complaint, params string[] arguments)
    {
        var complaints = new StringWriter();
        Assert.Null(ProgramOptions.TryParse(arguments, complaints));
        Assert.Contains(complaint, complaints.ToString());
    }

    /// <summary>
    /// A missing scheme becomes http, or https when a mark follows; a missing /api/ and final slash
    /// are added, and a single slash after the scheme is mended. An address already complete stays
    /// as it is.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:4100/api/", "http://127.0.0.1:4100/api/")]
    [InlineData("127.0.0.1:4100", "http://127.0.0.1:4100/api/")]
    [InlineData("localhost:4100/api", "http://localhost:4100/api/")]
    [InlineData("http:/127.0.0.1:4100/", "http://127.0.0.1:4100/api/")]
    [InlineData("https://play.example/city/api/", "https://play.example/city/api/")]
    [InlineData($"192.168.1.5:4100#{Mark}", "https://192.168.1.5:4100/api/", Mark, Label = "a world with a mark speaks only in secret")]
    public void What_is_left_out_of_a_worlds_address_is_added(string typed, string address, string? mark = null)
    {
        var options = ProgramOptions.TryParse(["--services", typed], TextWriter.Null)!;
        Assert.Equal((address, mark), (options.Services, options.ServicesMark));
    }
}
