/*
 * Measures how the world bears one client that repeats a costly command many times a frame, while
 * another client asks a simple question again and again. RunFloods keeps one city for all its
 * cases, and Flood brings in a fresh flooder for each, lets things settle, then times 400 frames
 * with the Frame method of the class. The first walker stays the asker throughout. The case
 * without commands comes first, as the measure for the others.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;

namespace Quillon.Benchmarks;

/// <summary>Somebody sends nothing but the dearest commands, as many as the line takes, and somebody else wants an answer.</summary>
internal sealed partial class CityBench
{
    private const int FloodFrames = 400;

    public static void RunFloods(Table table)
    {
        using var city = new CityBench();
        city._world.Host.Get<NetworkServer>().Watch = TimeProvider.System;
        city.Invite(1, Crowd);
        city.Flood(table, "A whole world, and nobody floods it", 0, static (_, _) => { });
        city.Flood(table, "Things dropped out of an empty cell", 140, static (player, _) => player.Get<NetworkPlayerInventoryProvider>().RequestDrop(39, 1));
        city.Flood(table, "Cars bought without money", 40, static (player, _) =>
            player.Get<NetworkVehicleOwnershipProvider>().RequestBuy("cars_1", 1, EShopPayment.Cash, Color.White, null), "dealer cars_1");
        city.Flood(table, "A faction's vehicles called back", 140, static (player, _) => player.Get<NetworkFractionProvider>().RespawnFractionVehicles(), "join medic 9");
        // The number is the running count of commands sent, so no two requests name the same
        // vehicle and a record kept for each would show up in the count.
        city.Flood(table, "Vehicles sold that there are not, each with another number", 120,
            static (player, number) => player.Get<NetworkVehicleOwnershipProvider>().RequestSellToServer(number));
    }

    /// <summary>
    /// Takes the commands for each frame, not each second: 140 at 50 frames a second are 7,000 a
    /// second. The optional word is said in the flooder's name beforehand, to put them in the state
    /// that the command needs.
    /// </summary>
    private void Flood(Table table, string what, int inFrame, Action<GameObject, uint> command, string? word = null)
    {
        // Adds one walker to the end of the list, who becomes the flooder. Earlier flooders stay
        // in the list though they have disconnected, so only the first and the last entry are used
        // here.
        Invite(1, Crowd);
        var (asker, flooder) = (_walkers[0], _walkers[^1]);
        flooder.IsStanding = true;
        if (word is not null)
            _ = _world.Say($"as {_world.Host.Scopes.Newest.Resolve<WorldPlayers>().FindCharacter(flooder.CharacterId)!.OrderedId} {word}");
        // Two seconds of the world's time, so that the arrival and the spoken word are dealt with
        // before records are counted and ticks are timed.
        for (var i = 0; i < 100; i++)
            Frame();

        var (ticks, answers, known, sent) = (new List<Tick>(), new List<double>(), CountRecords(), 0u);
        var (waited, isAnswered) = (0.0, true);
        for (var i = 0; i < FloodFrames; i++)
        {
            using (flooder.Client.Host.Enter())
            {
                for (var n = 0; n < inFrame; n++)
                    command(flooder.Client.LocalPlayer!.Object, ++sent);
            }

            // Only one question is on its way at a time. The next is asked in the frame after the
            // answer, and one still open at the end isn't counted.
            if (isAnswered)
            {
                using var entered = asker.Client.Host.Enter();
                (waited, isAnswered) = (0, false);
                asker.Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>().RequestFind(1, _ => isAnswered = true);
            }

            ticks.Add(Frame());
            // A frame lasts at least 20 ms for a player, however fast the tick was. A tick of 3 ms
            // adds 20, one of 35 ms adds 35.
            waited += Math.Max(ticks[^1].Milliseconds, FrameSeconds * 1000);
            if (isAnswered)
                answers.Add(waited);
        }

        table.Section(inFrame == 0 ? what : $"{what}, {inFrame / FrameSeconds:#,0} times a second");
        table.Add("a tick", ticks.Select(static tick => tick.Milliseconds).Order().ElementAt(FloodFrames / 2), "ms", 10);
        table.Add("  99 of 100 take at most", ticks.Select(static tick => tick.Milliseconds).Order().ElementAt(FloodFrames * 99 / 100), "ms", 20);
        table.Add("somebody else's question is answered after", answers.Average(), "ms", 50);
        table.Add("  99 of 100 after at most", answers.Order().ElementAt(answers.Count * 99 / 100), "ms", 100);
        table.Add("what the world remembers of it", CountRecords() - known, "", 0);
        // The flooder leaves, and one more frame passes, before the next case begins.
        flooder.Client.Disconnect();
        Frame();
    }

    private int CountRecords() => Enum.GetValues<HolderKind>().Sum(kind => _world.Host.Scopes.Newest.Resolve<WorldState>().All(kind).Count());
}
