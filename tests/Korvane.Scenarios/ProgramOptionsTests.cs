namespace Korvane.Scenarios;

public sealed class ProgramOptionsTests
{
    [Theory]
    [InlineData("Did you mean --gallery?", "--galery", "hud")]
    [InlineData("Did you mean --world-only?", "--worldonly")]
    [InlineData("--shot needs a value", "--enter", "--shot")]
    [InlineData("not 5", "--at", "5")]
    [InlineData("--hurry goes only", "--hurry", "--services", "http://127.0.0.1:4100/api/")]
    [InlineData("No preset is called best", "--quality", "best")]
    public void A_wrong_command_line_is_told_what_is_wrong(string complaint, params string[] arguments)
    {
        var complaints = new StringWriter();
        Assert.Null(ProgramOptions.TryParse(arguments, complaints));
        Assert.Contains(complaint, complaints.ToString());
    }
}
