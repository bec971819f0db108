/*
 * Holds the running state of one fight and reports its turning points by events, leaving the
 * outcome to whoever listens. The clock starts in the constructor or in StartAdditionalCapture,
 * and its end sets IsEnd and raises TimeElapsed. Finish ends the fight early and raises nothing.
 * Side counts and personal stats are separate, so a knockout has to be reported to both.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>A fight for a territory as servers keep it: the clock, the knockouts of both sides, and everybody's own.</summary>
public sealed class CaptureRegion
{
    private readonly Dictionary<uint, PlayerCaptureStats> _stats = []; // by character
    private Timer? _timer; // null once it is finished
    /// <summary>
    /// Zero means no cap. CalcKillsCap(10, 1.5) makes it 15, and the same call again starts from 15
    /// and gives 22, as 22.5 is rounded to the even number.
    /// </summary>
    private uint _killsCap;

    /// <summary>
    /// With isEnd true no clock starts and the seconds go unused.
    /// </summary>
    public CaptureRegion(Region region, FractionConfig attacker, FractionConfig defender, uint seconds, bool isEnd = false)
    {
        (Region, Attacker, Defender, IsEnd) = (region, attacker, defender, isEnd);
        if (!isEnd)
            Start(seconds);
    }

    public event Action<CaptureRegion>? TimeElapsed;

    /// <summary>True for the attackers. Every further knockout says it again.</summary>
    public event Action<CaptureRegion, bool>? KillCapReached;

    public Region Region { get; }
    public FractionConfig Attacker { get; }
    public FractionConfig Defender { get; }
    public bool IsEnd { get; private set; }
    public uint AttackerKillCount { get; private set; }
    public uint DefenderKillCount { get; private set; }

    public bool IsEngage(FractionConfig faction) => faction == Attacker || faction == Defender;

    public bool IsEngage(uint factionId) => factionId == Attacker.Id || factionId == Defender.Id;

    public void IncreaseAttackerKillCount()
    {
        AttackerKillCount++;
        if (_killsCap > 0 && AttackerKillCount >= _killsCap)
            KillCapReached?.Invoke(this, true);
    }

    public void IncreaseDefenderKillCount()
    {
        DefenderKillCount++;
        if (_killsCap > 0 && DefenderKillCount >= _killsCap)
            KillCapReached?.Invoke(this, false);
    }

    public void AddPlayerKill(uint character) => _stats[character] = GetStats(character) with { KillCount = GetStats(character).KillCount + 1 };

    public void AddPlayerDeath(uint character) => _stats[character] = GetStats(character) with { DeathCount = GetStats(character).DeathCount + 1 };

    /// <summary>
    /// Someone without an entry gets the default, zero for both counts, which is also what the
    /// first kill or death builds on.
    /// </summary>
    public PlayerCaptureStats GetStats(uint character) => _stats.GetValueOrDefault(character);

    /// <summary>Never fewer than before, so repeated calls raise it.</summary>
    public void CalcKillsCap(uint minimum, float modifier) => _killsCap = (uint)MathF.Round(Math.Max(minimum, _killsCap) * modifier, MidpointRounding.ToEven);

    public void Finish()
    {
        IsEnd = true;
        // Stopped before it is let go, so that TimeElapsed doesn't follow a fight that was
        // finished by hand.
        _timer?.Stop();
        _timer = null;
    }

    /// <summary>The counts go on.</summary>
    public void StartAdditionalCapture(uint seconds)
    {
        IsEnd = false;
        Start(seconds);
    }

    /// <summary>
    /// The second code is that of the territory's holder at this moment, not of Defender, and None
    /// if nobody holds it. Without a timer the time left is 0.
    /// </summary>
    public CaptureData CreateData() =>
        new(Attacker.Code, Region.Fraction?.Code ?? EFraction.None, (uint)(_timer?.TimeRemaining ?? 0), _killsCap);

    private void Start(uint seconds)
    {
        // An earlier clock that kept running would end the additional time too soon.
        _timer?.Stop();
        _timer = new Timer(seconds);
        _timer.Elapsed += () =>
        {
            // Set before the event, so that a listener who calls StartAdditionalCapture isn't
            // overruled afterwards.
            IsEnd = true;
            TimeElapsed?.Invoke(this);
        };
        _timer.Start();
    }
}
