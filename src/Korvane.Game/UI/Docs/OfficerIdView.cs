using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>The card that says which faction somebody belongs to, and as what.</summary>
public sealed class OfficerIdView : BaseView
{
    private static readonly Dictionary<EFraction, (MaterialIconKind Badge, string Color)> Factions = new()
    {
        [EFraction.Medic] = (MaterialIconKind.MedicalBag, "7FD8BE"),
        [EFraction.Police] = (MaterialIconKind.PoliceBadge, "3B6FE0"),
        [EFraction.Media] = (MaterialIconKind.Video, "F4C542"),
        [EFraction.Army] = (MaterialIconKind.ShieldStar, "8FA352"),
        [EFraction.Gang1] = (MaterialIconKind.Baguette, "F07F2E"),
        [EFraction.Gang2] = (MaterialIconKind.Bird, "22B8D6"),
        [EFraction.Gang3] = (MaterialIconKind.Tram, "E0434F"),
        [EFraction.Gang4] = (MaterialIconKind.Anchor, "9B6BF2"),
        [EFraction.Gang5] = (MaterialIconKind.LightbulbOn, "E85CA8"),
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

    public void Initialize(OfficerCardViewData data)
    {
        var (icon, color) = Factions.GetValueOrDefault((EFraction)data.FractionCode, (MaterialIconKind.CardAccountDetails, "9AA8B5"));
        _badge.Object.DestroyChildren();
        _badge.Add(Pieces.Badge(icon, Color.FromHex(color), 92, 24).At(Place.Center()));
        _fraction.SetKey($"_faction{data.FractionCode}");
        _rank.SetKey(data.RankNameKey);
        _name.Text = data.Name;
        _signature.Show(data.Name);
    }
}
