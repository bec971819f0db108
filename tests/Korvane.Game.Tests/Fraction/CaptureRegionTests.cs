/*
 * Follows a fight over a territory through its kill cap, its clock and its extra time, and checks
 * which points belong to a territory. Kills and time are reported through separate events, which
 * the first test collects to see that neither comes twice.
 */
using System.Numerics;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Quillon.Testing;

namespace Korvane.Game.Tests.Fraction;

public sealed class CaptureRegionTests
{
    private static readonly FractionConfig Attacker = new() { Code = EFraction.Gang1, Id = 5 }, Defender = new() { Code = EFraction.Gang2, Id = 6 };

    [Fact]
    public void The_first_side_to_reach_the_cap_is_named_and_time_runs_out_once()
    {
        using var host = new TestHost();
        using var entered = host.Host.Enter();
        var region = new Region(3, new(100, 5, 100), 50, isProtected: false);
        region.SetFraction(Defender);
        var capture = new CaptureRegion(region, Attacker, Defender, seconds: 10);
        var (winners, timesUp) = (new List<bool>(), 0);
        capture.KillCapReached += (_, isAttacker) => winners.Add(isAttacker);
        capture.TimeElapsed += _ => timesUp++;

        // This kill comes before the cap is set and must not name a winner.
        capture.IncreaseDefenderKillCount(); // no cap yet
        // 2 × 1.25 = 2.5 lies midway and rounds to the even 2, so the attacker's second kill
        // reaches the cap.
        capture.CalcKillsCap(2, 1.25f); // 2.5 becomes the even neighbour
        capture.IncreaseAttackerKillCount();
        capture.IncreaseAttackerKillCount();
        Assert.Equal([true], winners);
        var data = capture.CreateData();
        Assert.Equal((EFraction.Gang1, EFraction.Gang2, 10u, 2u), (data.AttackerId, data.DefenderId, data.CaptureSeconds, data.KillsCap));

        // Eleven seconds outlast the ten of the capture, so the time runs out by itself here.
        host.Run(11);
        Assert.True(capture.IsEnd);
        capture.StartAdditionalCapture(5);
        Assert.False(capture.IsEnd);
        // Finishing by hand during the extra five seconds must silence the clock: six seconds
        // later the count of elapsed times is still 1.
        capture.Finish();
        host.Run(6);
        Assert.Equal((1, 0u), (timesUp, capture.CreateData().CaptureSeconds));
    }

    /// <summary>
    /// A size of 50 around 100 reaches 25 each way, from 75 to 125 with both ends included. The
    /// point is 900 high while the centre is at 0, so height plays no part.
    /// </summary>
    [Theory]
    [InlineData(75, 125, true, Label = "corners belong to it")]
    [InlineData(100, 100, true, Label = "the middle does")]
    [InlineData(74.9f, 100, false, Label = "a step beyond doesn't")]
    [InlineData(100, 125.1f, false, Label = "nor on the other side")]
    public void A_territory_is_a_square_of_any_height(float x, float z, bool isInside) =>
        Assert.Equal(isInside, new Region(1, new(100, 0, 100), 50, false).IsInside(new Vector3(x, 900, z)));
}
