/*
 * Measures how much managed memory frames allocate, and prints what they cost. Each test lets the
 * gym settle, then takes the difference of the thread's allocation counter around the work. Single
 * frames may allocate for other reasons, so the tests judge a median or the best of several rounds
 * where they measure many.
 */
using System.Diagnostics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Quillon;
using Quillon.Testing;

namespace Korvane.Scenarios.Bodies;

public class CostTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData("")]
    [InlineData("w")]
    [InlineData("w leftShift")]
    public void A_frame_of_a_player_leaves_no_garbage(string keys)
    {
        using var gym = new Gym();
        // Without RemoveEmptyEntries the empty case would yield one key with an empty name instead
        // of no key at all.
        gym.Hold(keys.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        gym.Frame(120);
        var frames = new long[60];
        foreach (ref var bytes in frames.AsSpan())
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            gym.Frame(); // with the server's, which gives buffers back
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Array.Sort(frames);
        output.WriteLine($"'{keys}': {frames[30]} bytes, at most {frames[^1]}");
        // After sorting, index 30 of 60 is the upper median. A zero there means that at least 31
        // frames allocated nothing, so up to 29 may still do so.
        Assert.Equal(0, frames[30]);
    }

    [Fact]
    public void Somebody_takes_up_what_another_has_done_before_without_any_garbage()
    {
        // The order matters: those at odd places (photo, sit_read, sit_drink) are expected to put
        // one thing into the right hand, those at even places none.
        string[] pastimes = ["talk", "photo", "laugh", "sit_read", "stretch", "sit_drink"];
        using var gym = new Gym();
        var people = new List<SyncDataFromClient>();
        gym.Populate(6, (person, i) =>
        {
            person.Object.Transform.Position = new(i * 2, 0, 4);
            people.Add(person.Object.Get<SyncDataFromClient>());
        });
        var (bytes, before) = (0L, 0L);
        // The extreme order values put these two callbacks at the outer ends of the client's
        // frame, from input to drawing. Only what is allocated between them is added to bytes.
        using var first = gym.Host.Loop.Add(FramePhase.Input, () => before = GC.GetAllocatedBytesForCurrentThread(), int.MinValue);
        using var last = gym.Host.Loop.Add(FramePhase.Draw, () => bytes += GC.GetAllocatedBytesForCurrentThread() - before, int.MaxValue);

        // The first shows how it goes. Of the others the best counts, because the collector empties shared pools now and then.
        Assert.Equal(0, people.ConvertAll(Busy).Min());

        long Busy(SyncDataFromClient person)
        {
            var seen = gym.Client.Objects[person.NetId].Object;
            var hand = seen.Get<PlayerPropSlots>().Slots[EPropSlot.RightHand].Object;
            // The callbacks add to this shared sum all the time, so it starts anew for each
            // person.
            bytes = 0;
            foreach (var pastime in pastimes)
            {
                (person.ScriptedAnimationId, person.AnimationState) = (pastime, EAnimationState.ScriptedAnimation);
                gym.Frame(30);
                // Proves that the animation was really taken up; otherwise a person who does
                // nothing would pass as free of garbage.
                Assert.Equal(pastime, seen.Get<IPlayer>().Animation.BaseLayer.Current!.Motion.Clips[0].Name);
                Assert.Equal(Array.IndexOf(pastimes, pastime) % 2, hand.Children.Count);
            }

            (person.AnimationState, person.ForwardSpeed, person.IsGrounded) = (EAnimationState.Locomotion, 1, true);
            // Going back to walking is still counted, so putting the last thing away has to be
            // free as well.
            gym.Frame(30);
            output.WriteLine($"{bytes} bytes");
            return bytes;
        }
    }

    [Fact]
    public void A_hundred_players_in_sight_leave_no_garbage()
    {
        using var gym = new Gym();
        var atFirst = GC.GetAllocatedBytesForCurrentThread();
        gym.Populate(100, static (person, i) =>
        {
            // Ten in a row, 2 m apart: number 37 stands at x = 7 * 2 - 9 = 5 and z = 4 + 3 * 2 =
            // 10.
            person.Object.Transform.Position = new(i % 10 * 2 - 9, 0, 4 + i / 10 * 2);
            var state = person.Object.Get<SyncDataFromClient>();
            (state.AnimationState, state.ForwardSpeed, state.IsGrounded) = (EAnimationState.Locomotion, i % 5, true);
        });
        output.WriteLine($"{(GC.GetAllocatedBytesForCurrentThread() - atFirst) / 100} bytes to build one, the server's half included");
        var (best, least) = (TimeSpan.MaxValue, long.MaxValue);
        for (var i = 0; i < 300; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            // Runs the client's host alone, without the server's frame that gym.Frame would bring
            // along. The time is only printed, since it depends on the machine; the garbage is
            // what decides.
            gym.Host.Frame(1 / 60.0);
            var time = Stopwatch.GetElapsedTime(start);
            (best, least) = (time < best ? time : best, Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before));
        }

        output.WriteLine($"{best.TotalMilliseconds:0.00} ms a frame");
        Assert.Equal(0, least);
    }

    [Fact]
    public void Hands_that_reach_and_let_go_leave_no_garbage()
    {
        using var gym = new Gym();
        gym.Frame(60);
        var hands = gym.Player.IKService;

        Assert.Equal(0, Allocations.Of(() =>
        {
            hands.LerpRigWeight(1, 0.05f);
            // Five frames are about 0.083 s, longer than the 0.05 handed over, before the hands
            // are sent the other way.
            gym.Frame(5);
            hands.LerpRigWeight(0, 0.05f);
            gym.Frame(5);
        }));
    }
}
