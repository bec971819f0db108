/*
 * Shows a faction card in a window of its own: badge, faction, name, rank and signature. The
 * constructor lays out empty widgets, and Initialize fills them from the card data and the gang
 * settings. Closing is left to whoever listens to CloseButtonClicked.
 */
using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>The card that says which faction somebody belongs to, and as what.</summary>
public sealed class OfficerIdView : BaseView
{
    /// <summary>
    /// Badges for factions that have no gang sign. Initialize asks the gang settings first, so an
    /// entry here has no effect for a code that is found there.
    /// </summary>
    private static readonly Dictionary<EFraction, (MaterialIconKind Badge, Color Color)> Factions = new()
    {
        [EFraction.Medic] = (MaterialIconKind.MedicalBag, Color.FromHex("7FD8BE")),
        [EFraction.Police] = (MaterialIconKind.PoliceBadge, Color.FromHex("3B6FE0")),
        [EFraction.Media] = (MaterialIconKind.Video, Color.FromHex("F4C542")),
        [EFraction.Army] = (MaterialIconKind.ShieldStar, Color.FromHex("8FA352")),
    };

    private readonly Panel _badge = new Panel().Sized(92, 92);
    private readonly Label _fraction = new() { Role = TextRole.Caption, Size = 14 };
    private readonly Label _name = new() { Role = TextRole.Heading, MaxLines = 1 };
    private readonly Label _rank = new() { Role = TextRole.Strong, Color = Palette.Accent };
    private readonly Signature _signature = new();

    public OfficerIdView()
    {
        FreesCursor = true;
        Content = new Window("_docsCard", () => CloseButtonClicked?.Invoke())
        {
            new Row(gap: 24, padding: new Edges(22)) { _badge, new Column(gap: 6) { _fraction, _name, _rank }.Growing() }.Painted(Surfaces.Card),
            _signature,
        }.Sized(520);
        Add(Content);
    }

    public event Action? CloseButtonClicked;

    public void Initialize(OfficerCardViewData data, GangsConfig gangs)
    {
        var code = (EFraction)data.FractionCode;
        // Three steps: the gang's sign with its colour, then the table above, then a neutral card
        // icon in grey. A code unknown to both therefore still gets a badge.
        var (icon, color) = gangs.GangSigns.TryGetValue(code, out var sign) ? (sign, gangs.ColorOf(code))
            : Factions.GetValueOrDefault(code, (MaterialIconKind.CardAccountDetails, Color.FromHex("9AA8B5")));
        // The badge is a new widget on each call, unlike the labels, so the old one is removed
        // before the next is laid in its place.
        _badge.Object.DestroyChildren();
        _badge.Add(Pieces.Badge(icon, color, 92, 24).At(Place.Center()));
        // Faction and rank are keys that get translated, while the name is set as plain text.
        _fraction.SetKey($"_faction{data.FractionCode}");
        _rank.SetKey(data.RankNameKey);
        _name.Text = data.Name;
        _signature.Show(data.Name);
    }
}
