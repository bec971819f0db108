using System.Numerics;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.PlayerSpawn;

public sealed class ReturnTests
{
    [Fact]
    public void A_save_knows_where_everybody_stands_and_what_they_are_called_now()
    {
        using var city = new TestCity();
        city.Enter(1);
        city.Say("tp shop_1");
        city.Say("rename Ada Finch");
        city.Run(5);
        using (city.World.Host.Enter())
            city.Resolve<WorldState>().SaveInSteps();

        var saved = city.Resolve<ICharacterBook>().Find(1)!;
        Assert.Equal(("Ada", "Finch"), (saved.FirstName, saved.LastName));
        var place = new Vector3(saved.LastPosition.X!.Value, saved.LastPosition.Y!.Value, saved.LastPosition.Z!.Value);
        Assert.InRange(Vector3.Distance(place, city.Resolve<WorldPlayers>().All.Single().Position), 0, 1);
    }
}
