/*
 * Checks that an hourly payment is neither lost nor repeated when the world is killed after it.
 * Begin enters the character and registers Pay with WorldTime, either for everybody or per person.
 * The test saves, waits for the first payment, kills the world and has to call Begin again, since
 * the restarted city needs its schedule anew.
 */
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Infrastructure;

public sealed class WorldTimeTests : IDisposable
{
    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData(false, Label = "a tax")]
    [InlineData(true, Label = "a payday")]
    public void What_has_changed_hands_each_hour_does_so_once_also_when_the_world_is_killed(bool isPersonal)
    {
        Begin(isPersonal);
        _city.Run(2);
        Task saved;
        using (_city.World.Host.Enter())
            saved = _city.Resolve<WorldState>().Save();
        // The save was asked for earlier than this wait for the payment, so the kill comes after
        // both.
        _city.RunUntil(() => saved.IsCompleted && Money == 40);

        _city.Restart(isKilled: true);
        Begin(isPersonal);
        _city.Run(1.5);
        // 0 would mean that the payment was lost, 80 that it was made twice.
        Assert.Equal(40ul, Money);
    }

    /// <summary>
    /// Resolved on each call, because a restart replaces the services.
    /// </summary>
    private ulong Money => _city.Resolve<Purses>().Get(Ada);

    /// <summary>Its hour has four seconds.</summary>
    private void Begin(bool isPersonal)
    {
        const double Hour = 4;
        _city.Enter(1);
        var time = _city.Resolve<WorldTime>();
        if (isPersonal)
            time.Every("test payday", Hour, _ => Pay());
        else
            time.Every("test tax", Hour, Pay);
    }

    /// <summary>
    /// Nobody awaits the deal, so it is handed to the tasks of the host.
    /// </summary>
    private void Pay() => _city.World.Host.Tasks.Detach(_city.Resolve<Deals>().CloseAsync(new(Ada, Verb.Earned), _city.Resolve<Purses>().Pay(Holder.City, Ada, 40)));
}
