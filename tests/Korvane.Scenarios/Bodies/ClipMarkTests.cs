namespace Korvane.Scenarios.Bodies;

public class ClipMarkTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Clips_have_all_marks_that_movements_wait_for(bool isWoman)
    {
        using var gym = new Gym(isWoman: isWoman);

        Assert.Empty(gym.Warnings);
    }
}
