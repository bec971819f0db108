namespace Korvane.Scenarios.Visiting;

public sealed class FirstHourTests
{
    [Fact]
    public void Somebody_lives_the_whole_first_day()
    {
        using var visit = new Visit();
        visit.Enter();
        new FirstHour(visit).Play();
    }
}
