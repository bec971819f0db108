/*
 * Plays the first day of the story from beginning to end: alone, by two players in one world, and
 * once against the clock. FirstHour goes through the steps and raises Lived after one is done,
 * which the tests use to let the second player start and to take times. For the restart,
 * LiveTogether closes both visits and hands back what each player had, and the test opens the same
 * folder with that data and compares.
 */
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Visitors;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

public sealed class FirstHourTests(ITestOutputHelper output)
{
    /// <summary>Minutes that each step was written for.</summary>
    private static readonly Dictionary<string, double> Script = new()
    {
        ["vera"] = 4, ["outfit"] = 3, ["pie"] = 5, ["kettle"] = 6, ["theory"] = 7, ["fuel"] = 7, ["shift"] = 12, ["wages"] = 3, ["soup"] = 8,
    };

    [Fact]
    public void Somebody_lives_the_whole_first_day()
    {
        using var visit = new Visit();
        visit.Enter();
        new FirstHour(visit, new Shortcuts(visit)).Play();
    }

    [Fact]
    public void Two_people_live_the_whole_first_day_side_by_side_and_find_each_other_after_a_restart()
    {
        using var world = new TempFolder();
        var (hers, his) = LiveTogether(world);
        // The world is opened again from the same folder, and each player brings the data that he
        // left with.
        using var anna = new Visit(folder: world, data: hers.Data);
        using var boris = new Visit(anna, his.Data);
        anna.PlayBeside(boris, anna.Return, boris.Return);
        // Belongings include the names of friends, so both lists must be filled before they are
        // compared.
        anna.RunUntil(() => FriendsOf(anna) != "" && FriendsOf(boris) != "");
        foreach (var (visit, before) in (ReadOnlySpan<(Visit, Left)>)[(anna, hers), (boris, his)])
        {
            Assert.Equal(before.Belongings, BelongingsOf(visit));
            // Positions may differ by less than 1 unit, while belongings must match to the letter.
            Assert.Equal(before.Place, visit.Player!.Position, static (one, other) => Vector3.Distance(one, other) < 1);
        }
    }

    /// <summary>He comes when she has met Vera, and goes while she stays.</summary>
    private static (Left Hers, Left His) LiveTogether(TempFolder world)
    {
        using var anna = new Visit(folder: world);
        var (left, hasMetVera) = (default((Left, Left)), false);
        using (var boris = new Visit(anna))
        {
            anna.PlayBeside(boris, () => Live(anna), () =>
            {
                // Boris enters only after this, so the first step that sets the flag is one of
                // Anna's, whichever step it is.
                boris.RunUntil(() => hasMetVera);
                Live(boris);
            });
            boris.Say($"befriend {anna.Player!.OrderedPlayerId}");
            using (anna.Host.Enter())
                anna.Click("_popUpYes");
            anna.RunUntil(() => FriendsOf(anna) != "" && FriendsOf(boris) != "");
            // Taken while both are still in the world; once Boris has gone, Anna's list of friends
            // is empty and her belongings would read differently.
            left = (Leave(anna), Leave(boris));
        }

        // Anna stays until his going has reached her, and only then does her visit end.
        anna.RunUntil(() => FriendsOf(anna) == "");
        return left;

        void Live(Visit visit)
        {
            visit.Enter();
            var day = new FirstHour(visit, new Shortcuts(visit));
            day.Lived += _ => hasMetVera = true;
            day.Play();
        }

        static Left Leave(Visit visit) => new(BelongingsOf(visit), visit.Player!.Position, visit.LeaveData());
    }

    private static string FriendsOf(Visit visit) =>
        string.Join(", ", visit.Client.LocalPlayer!.Object.Get<NetworkFriendshipProvider>().Friends.Select(static friend => friend.Nickname));

    private static string BelongingsOf(Visit visit)
    {
        // Quest keys are sorted, so the text doesn't depend on the order in which the dictionary
        // gives them.
        var all = visit.Player!.NetworkProviders;
        var (money, cars, quests) = (all.Get<INetworkMoneyProvider>()!, all.Get<INetworkVehicleOwnershipProvider>()!, all.Get<INetworkQuestProvider>()!);
        return $"{FriendsOf(visit)}; {money.GetMoney(EBalanceType.Cash)} and {money.GetMoney(EBalanceType.Bank)} dollars; "
            + $"{string.Join(", ", cars.VehiclesSyncData.Select(static car => car.Id))}; {string.Join(", ", quests.Nodes.Keys.Order())}";
    }

    /// <summary>Takes some minutes: run it after changes to the story or to its places.</summary>
    [Fact(Explicit = true)]
    public void Each_step_takes_about_as_long_as_it_was_written_for()
    {
        using var visit = new Visit(isTaught: true);
        var way = new WholeWay(visit, output.WriteLine);
        visit.Enter();
        var (day, minutes, began) = (new FirstHour(visit, way), new Dictionary<string, double>(), Now());
        // The time since the previous step is booked on this one, and the clock starts afresh. A
        // step that is missing in Script is printed with a target of 0.
        day.Lived += step =>
        {
            (minutes[step], began) = ((Now() - began) / 60, Now());
            output.WriteLine($"{step}: {minutes[step]:0.0} minutes of {Script.GetValueOrDefault(step)}");
        };
        // The clock of the first step is already running, so time spent here counts towards it.
        way.Learn(static progress => progress.IsPlayerDone());
        day.Play();

        const double Chance = 0.5; // the last load lies near the cash machine or far from it, and adverts want to be read too
        // From two thirds to four thirds of the plan, with half a minute to spare: 12 planned
        // minutes allow 7.5 to 16.5. A step that was not lived has no entry and fails.
        Assert.All(Script, script => Assert.InRange(minutes[script.Key], script.Value * 2 / 3 - Chance, script.Value * 4 / 3 + Chance));

        // Time for reading is added to the time of the game, so texts count towards a step.
        double Now() => visit.Host.Time.RealTime + visit.SecondsOfReading;
    }

    private sealed record Left(string Belongings, Vector3 Place, string Data);
}
