/*
 * Shows a running gang fight on the HUD: both sides' emblems and counts, the time left and the
 * player's own kills and deaths. Initialize sets what is fixed for one capture, while ChangeCounts
 * and ChangeStats bring the figures that move during it. The view works nothing out from these
 * figures, and who attacks is decided by the ids in the capture data.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Gang;

/// <summary>Two gangs, what each has won so far, and how long the fight still lasts.</summary>
public sealed class GangCaptureView : BaseView
{
    private readonly Emblem _attackerEmblem = new("_gangAttack"), _defenderEmblem = new("_gangDefence");
    private readonly Label _attackerCount = Count(), _defenderCount = Count();
    private readonly Countdown _timer = new() { Size = 20, Height = 26, Width = 80 };
    private readonly Label _killsCap = new() { Role = TextRole.Caption };
    private readonly Label _ownStats = new() { Role = TextRole.Caption, TextAlign = 0.5f };

    public GangCaptureView() => Add(new HudTurn(EHudTask.GangFight)
    {
        new Column(gap: 8, padding: new Edges(16, 14))
        {
            new Row(gap: 8) { _timer, new Spacer(), _killsCap },
            new Row(gap: 8)
            {
                _attackerEmblem, _attackerCount, new Label { Text = ":", Role = TextRole.Number, Size = 22, Color = Palette.Dim, TextAlign = 0.5f, Grow = 1 },
                _defenderCount, _defenderEmblem,
            },
            Pieces.Line(),
            _ownStats,
        }.Painted(Surfaces.Chip),
    });

    /// <summary>Begins the countdown anew.</summary>
    public void Initialize(GangsConfig gangs, CaptureData capture)
    {
        _attackerEmblem.Show(gangs, capture.AttackerId);
        _defenderEmblem.Show(gangs, capture.DefenderId);
        // Counts from the moment of this call, so CaptureSeconds has to be the time still left
        // then, not the length of the whole fight.
        _timer.In(capture.CaptureSeconds);
        // A cap of 0 means that there is none to show, and the label is hidden.
        _killsCap.Visible = capture.KillsCap > 0;
        _killsCap.SetKey("_gangKillsCap", capture.KillsCap);
    }

    /// <summary>
    /// Both totals replace the former ones; they are not added to them. Initialize leaves them
    /// alone, so they stand at 0 only until the first call.
    /// </summary>
    public void ChangeCounts(uint attackers, uint defenders) => (_attackerCount.Text, _defenderCount.Text) = ($"{attackers}", $"{defenders}");

    public void ChangeStats(uint kills, uint deaths) => _ownStats.SetKey("_gangOwnStats", kills, deaths);

    /// <summary>
    /// Makes a new label at each call, as each side needs its own. It is static because field
    /// initializers cannot call an instance method.
    /// </summary>
    private static Label Count() => new() { Text = "0", Role = TextRole.Number, Size = 26, Height = 34, Width = 34, TextAlign = 0.5f };

    /// <summary>
    /// One side's sign on a coloured ground, over a caption that is fixed at construction. The gang
    /// itself comes later through Show, which can be called again for another one.
    /// </summary>
    private sealed class Emblem : Column
    {
        private readonly Panel _ground = new();
        private readonly Image _sign = new(null, 24) { Place = Place.Center(), Tint = Palette.Night };

        public Emblem(string sideKey) : base(gap: 4, items: Align.Center)
        {
            _ground.Add(_sign);
            Add(_ground.Sized(44, 44));
            Add(new Label(sideKey) { Role = TextRole.Caption, Width = 60, TextAlign = 0.5f, MaxLines = 1 });
        }

        public void Show(GangsConfig gangs, EFraction gang)
        {
            var (top, bottom) = gangs.GradientOf(gang);
            _ground.Surface = new Surface { Fill = Fill.Vertical(top, bottom), Corners = 12 };
            // A gang without a sign in the config gets a plain flag.
            _sign.Picture = Icons.Get(gangs.GangSigns.GetValueOrDefault(gang, MaterialIconKind.Flag));
        }
    }
}
