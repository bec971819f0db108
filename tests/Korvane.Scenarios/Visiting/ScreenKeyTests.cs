using Korvane.Game.Core.Vehicle.VehicleSystem;

namespace Korvane.Scenarios.Visiting;

public sealed class ScreenKeyTests
{
    [Fact]
    public void One_escape_leads_back_to_the_street_whatever_keys_came_before()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(3);
        visit.Read();

        foreach (var keys in (string[])["tab i", "tab t", "t tab", "", "r i", "r tab", "tab r"]) // the ring and the radio make way, and the chat has more than its line
        {
            if (keys.Length == 0)
            {
                visit.Say("drive walnut");
                visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
                visit.Run(3);
                continue;
            }

            foreach (var key in keys.Split(' '))
            {
                visit.Hands.Key(key);
                visit.Run(1);
            }

            Assert.NotNull(visit.Hands.Interface.KeyOwner);
            visit.Hands.Key("escape");
            visit.Run(1);
            Assert.True(visit.Hands.Interface.KeyOwner is null, $"after {keys} one screen is left");
        }
    }
}
