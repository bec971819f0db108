/*
 * Fills a host's scene with one hundred animated people, runs 400 frames and requires that the
 * leanest of them allocates nothing on the calling thread. The duration of the fastest frame is
 * written out but not judged.
 */
using System.Diagnostics;
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.People.Clips;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.Tests.People;

public class CrowdMotionTests(ITestOutputHelper output)
{
    [Fact]
    public void A_hundred_people_move_without_garbage()
    {
        using var host = new Host(new HostOptions());
        ClipBook[] books = [new(isWoman: false), new(isWoman: true)];
        var locomotion = Array.ConvertAll(books, book => book.CreateLocomotion());
        for (var i = 0; i < 100; i++)
        {
            var person = new GameObject("Person");
            var animator = person.Add(new SkeletonAnimator(HumanRig.For(isWoman: i % 2 == 1)));
            // Spreads people over the range of motion: i % 7 / 3f - 1 runs from -1 to 1 in steps
            // of a third, and i % 9 from 0 to 8.
            animator.Base.Play(locomotion[i % 2]).Parameters = new Vector2(i % 7 / 3f - 1, i % 9);
            animator.Constraints.Add(new Gaze(() => host.Time.ScaledTime, i) { Weight = 1 });
            animator.Constraints.Add(new Sway(() => host.Time.ScaledTime) { Weight = i % 3 == 0 ? 1 : 0 });
            if (i % 4 == 0)
            {
                animator.Actions.Mask = new BoneMask(animator.Skeleton).With("mixamorig:Spine");
                animator.Actions.Play(new ClipMotion(books[i % 2]["phone"]));
            }

            host.Scenes.Active.Add(person);
        }

        // Keeps the minimum over the run, so warm-up allocations in early frames don't count,
        // while garbage made in every frame would still show.
        var (best, least) = (TimeSpan.MaxValue, long.MaxValue);
        for (var i = 0; i < 400; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            host.Frame(1 / 60.0);
            var time = Stopwatch.GetElapsedTime(start);
            (best, least) = (time < best ? time : best, Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before));
        }

        output.WriteLine($"{best.TotalMilliseconds:0.00} ms a frame");
        Assert.Equal(0, least);
    }
}
