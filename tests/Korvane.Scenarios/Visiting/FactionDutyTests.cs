using System.Numerics;
using Korvane.Content.Army;
using Korvane.Content.City;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Map.PathService;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

/// <summary>A working day of each faction, with those who live here on the other side.</summary>
public sealed class FactionDutyTests
{
    [Fact]
    public void A_medic_answers_a_call_and_brings_somebody_back()
    {
        using var visit = Begin("medic 2");
        visit.Say("patient urgent 12");
        Choose(visit, "_ringMedicCalls");
        visit.Click("_medicAccept");
        visit.RunUntil(() => visit.Get<MapPathService>().Paths.OfType<NavigationPath>().Any());
        visit.Hands.Key("escape");

        var patient = visit.Host.Scenes.FindAll<NetworkPlayerBehaviour>().First(static player => player.SyncDataFromServer.IsKnocked);
        visit.RunTo(patient.Position);
        visit.Hands.Key("x");
        ChooseShown(visit, "_ringRevive");
        visit.RunUntil(() => visit.Reads("$400"));
        visit.RunUntil(() => !visit.Get<MapPathService>().Paths.OfType<NavigationPath>().Any());
    }

    private static Visit Begin(string faction)
    {
        var visit = new Visit();
        visit.Enter();
        visit.Say($"join {faction}");
        visit.Say("shift");
        visit.Run(1);
        return visit;
    }

    private static void Choose(Visit visit, string key)
    {
        visit.Read();
        visit.Hands.Key("tab");
        ChooseShown(visit, key);
    }

    /// <summary>From a ring that is open or about to be.</summary>
    private static void ChooseShown(Visit visit, string key)
    {
        visit.Read();
        for (var tries = 0; visit.Hands.Interface.Focus?.Object.FindInChildren<Label>()?.Text != visit.Host.Texts.Get(key); tries++)
        {
            Assert.True(tries < 20, $"No arrow leads to {key}");
            visit.Hands.Key("right");
        }

        visit.Hands.Key("enter");
        visit.Read();
    }
}
