/*
 * Feeds SpareTime with made-up frame times and positions and watches when IsThere grants the sharp
 * picture. The answer decides how long the next simulated frame takes, so the tests close the loop
 * that a running program would form, without a clock.
 */
using System.Numerics;
using Quillon.Rendering.World;

namespace Quillon.Rendering.Tests;

public sealed class SpareTimeTests
{
    /// <summary>
    /// A try is a change of IsThere from false to true. The share of sharp time may exceed its
    /// least value by 0.1, so 0 still allows 6 of the 60 seconds.
    /// </summary>
    [Theory]
    [InlineData(15, 18, 2, 0.9f, 1, Label = "a walker on a quick machine keeps the sharp picture")]
    [InlineData(17, 23, 2, 0, 4, Label = "smooth comes before sharp")]
    [InlineData(24, 31, 2, 0, 0, Label = "a slow machine never tries")]
    [InlineData(17, 23, 55, 0, 0, Label = "a fast drive keeps its reserve")]
    [InlineData(18, 40, 0, 0, 4, Label = "where it turns out too slow, tries are short and rare")]
    [InlineData(14, 19, 2, 0, 0, 1.4f, Label = "nothing blinks where the price is known")]
    [InlineData(12, 17, 2, 0.9f, 1, 1.4f)]
    public void A_minute(float coarseMilliseconds, float sharpMilliseconds, float speed, float leastSharpShare, int mostTries, float price = 1)
    {
        var (spare, tries, sharpSeconds) = (new SpareTime(price), 0, 0f);
        for (var now = 0f; now < 60;)
        {
            // IsThere is read before Note, because this frame was still drawn under the old
            // decision.
            var (wasThere, seconds) = (spare.IsThere, (spare.IsThere ? sharpMilliseconds : coarseMilliseconds) / 1000);
            now += seconds;
            spare.Note(seconds, Vector3.UnitX * (speed * now));
            tries += spare.IsThere && !wasThere ? 1 : 0;
            sharpSeconds += wasThere ? seconds : 0;
        }

        Assert.InRange(tries, 0, mostTries);
        Assert.InRange(sharpSeconds / 60, leastSharpShare, leastSharpShare + 0.1f);
    }

    /// <summary>
    /// A late frame takes 34 ms, about two of 16.7. The loop stops at the first refusal.
    /// </summary>
    [Theory]
    [InlineData(40, true, Label = "a hitch now and then")]
    [InlineData(4, false, Label = "each fourth frame misses the screen")]
    public void The_sharp_picture_stays_where_it_costs_hardly_a_frame(int framesForOneLate, bool stays)
    {
        var spare = new SpareTime();
        while (!spare.IsThere)
            spare.Note(0.0167f, default);
        for (var frame = 1; frame < 200 && spare.IsThere; frame++)
            spare.Note(frame % framesForOneLate == 0 ? 0.034f : 0.0167f, default);

        Assert.Equal(stays, spare.IsThere);
    }
}
