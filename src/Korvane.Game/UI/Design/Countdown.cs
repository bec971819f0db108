using Korvane.Game.Infrastructure.Utils;
using Quillon.Interface;
using Quillon.Network;

namespace Korvane.Game.UI.Design;

/// <summary>The time that is left. It stands at zero when it is over, and changes once a second.</summary>
public sealed class Countdown : Label
{
    private const uint SecondsPerHour = 3600;

    private double? _end; // null before it was told
    private uint? _shown;

    public Countdown() => (Role, Height, MaxLines) = (TextRole.Number, 20, 1);

    private double Now => TimeOf(Host);

    /// <summary>
    /// In the server's seconds, or those of this machine where there is no server. With few frames a second the time of the game
    /// falls behind that.
    /// </summary>
    public static double TimeOf(Host host) => host.TryGet<NetworkClient>(out var client) ? client.ServerTime : host.Time.RealTime;

    /// <param name="time">In the server's seconds, as it sends them.</param>
    public Countdown Until(double time)
    {
        (_end, _shown) = (time, null);
        Animate();
        return this;
    }

    public Countdown In(double seconds) => Until(Now + seconds);

    protected override void OnEnabled()
    {
        if (_end is not null)
            Animate();
    }

    protected override bool OnAnimate(float delta)
    {
        var left = (uint)Math.Ceiling(Math.Clamp(_end!.Value - Now, 0, uint.MaxValue));
        if (left != _shown)
        {
            _shown = left;
            Text = left < SecondsPerHour ? FormatUtils.TimerMinutesFormat(left) : FormatUtils.TimerHoursFormat(left);
        }

        return left > 0;
    }
}
