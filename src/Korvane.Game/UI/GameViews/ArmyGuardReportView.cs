/*
 * Shows who guards which post and for how long, and passes on the report code that is pressed.
 * Initialize fills the labels and starts the animation; OnAnimate then works out the time from the
 * clock on each pass, so skipped frames cost no accuracy. _shown remembers the last written second
 * and spares the label needless changes.
 */
using System.Globalization;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>A soldier tells how things are at the post, with one press.</summary>
public sealed class ArmyGuardReportView : BaseView
{
    private readonly Label _postName = new("", TextRole.Strong) { MaxLines = 1 };
    private readonly Label _startDuty = new("", TextRole.Caption);
    private readonly Label _soldierName = new() { MaxLines = 1 };
    /// <summary>
    /// Shows the time since the duty began, not the time left.
    /// </summary>
    private readonly Label _timeLeftDuty = new() { Role = TextRole.Number, Size = 28, Width = 130, Height = 36 };
    private long _guardStartTime;
    private float _duration;
    /// <summary>
    /// No clamped value is ever -1, so the first pass always writes the label. Initialize sets it
    /// back for the same reason.
    /// </summary>
    private long _shown = -1;

    public ArmyGuardReportView()
    {
        FreesCursor = true;
        Content = new Window("_guardReport", () => CloseButtonClicked?.Invoke())
        {
            new Row(gap: 18)
            {
                new Column(gap: 4) { _postName, _soldierName, _startDuty }.Growing(),
                _timeLeftDuty,
            },
            new Row(gap: 10)
            {
                CodeButton(EGuardDutyCode.Clear, MaterialIconKind.CheckCircleOutline, "_guardClear", Tone.Accent),
                CodeButton(EGuardDutyCode.Attention, MaterialIconKind.AlertOutline, "_guardAttention", Tone.Normal),
                CodeButton(EGuardDutyCode.Help, MaterialIconKind.Alarm, "_guardHelp", Tone.Danger),
            },
        }.Sized(560);
        Add(Content);
    }

    public event Action? CloseButtonClicked;
    public event Action<EGuardDutyCode>? ReportCodeSelected;

    public void Initialize(GuardPostData data)
    {
        (_guardStartTime, _duration, _shown) = (data.StartTime, data.Duration, -1);
        // Shown in the offset that comes with the data, not in the computer's own: a start at 0
        // with an offset of 3600 reads 01:00. ToOffset throws unless the offset is in whole
        // minutes and within 14 hours.
        var start = DateTimeOffset.FromUnixTimeSeconds(data.StartTime).ToOffset(TimeSpan.FromSeconds(data.UtcOffsetSeconds));
        _postName.SetKey(data.GuardPointName ?? "");
        _startDuty.SetKey("_stringCollectionStartOfDuty", start.ToString("HH:mm", CultureInfo.InvariantCulture));
        _soldierName.Text = data.SoldierName ?? "";
        Animate();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animate();
    }

    /// <summary>Counts up once a second, and stands when the duty is over.</summary>
    protected override bool OnAnimate(float delta)
    {
        var elapsed = new DateTimeOffset(Host.Time.UtcNow).ToUnixTimeSeconds() - _guardStartTime;
        // A start that lies ahead reads as zero, and a finished duty stays at its full length: 700
        // seconds of 600 show 00:10:00.
        var seconds = Math.Clamp(elapsed, 0, (long)_duration);
        if (seconds != _shown)
        {
            _shown = seconds;
            _timeLeftDuty.Text = TimeSpan.FromSeconds(seconds).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        }

        // Uses the unclamped time, since the clamped one could never pass the duration.
        return elapsed <= _duration;
    }

    private Button CodeButton(EGuardDutyCode code, MaterialIconKind icon, string key, Tone tone) =>
        new Button(key, () => ReportCodeSelected?.Invoke(code), Icons.Get(icon), tone).Growing();
}
