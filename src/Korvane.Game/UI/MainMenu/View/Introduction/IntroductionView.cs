/*
 * Lays out the terms screen once, in the constructor, and reports the two answers as events
 * without acting on them. The link buttons work by themselves: they open a page whose address
 * comes from the injected addresses.
 */
using Korvane.Game.API;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Introduction;

/// <summary>The terms of use in three sentences, with the whole texts one click away.</summary>
public sealed class IntroductionView : BaseView
{
    private ServiceAddresses _addresses = null!; // Construct fills it before any click

    public IntroductionView()
    {
        FreesCursor = true;
        Add(new SideShade());
        Add(new LanguageButton { Look = Cards.Look(isChosen: false) }.At(Place.TopRight(40, 32)));
        // The two answer buttons read Agreed and Refused at the click, so handlers attached after
        // construction are called too, and without a handler the click does nothing.
        Add(new Column(gap: 26)
        {
            new Label("_introductionTitle", TextRole.Heading) { Size = 34, Wraps = true },
            Promise(MaterialIconKind.HandshakeOutline, "_introductionKind"),
            Promise(MaterialIconKind.ShieldAccountOutline, "_introductionSafe"),
            Promise(MaterialIconKind.FlagOutline, "_introductionReport"),
            new Row(gap: 4) { Link("_introductionRules", "rules"), Link("_introductionPrivacy", "privacy"), Link("_introductionAgreement", "agreement") },
            MenuPieces.Next("_introductionAgree", () => Agreed?.Invoke()),
            MenuPieces.Link("_introductionRefuse", () => Refused?.Invoke()),
        }.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)));
    }

    public event Action? Agreed;
    public event Action? Refused;

    public void Construct(ServiceAddresses addresses) => _addresses = addresses;

    /// <summary>
    /// The label grows into the width beside the badge and wraps there, so a long translation
    /// becomes taller instead of wider.
    /// </summary>
    private static Row Promise(MaterialIconKind icon, string key) => new(gap: 16)
    {
        Pieces.Badge(icon, Palette.Accent),
        new Label(key) { Size = 16, Wraps = true, Grow = 1 },
    };

    /// <summary>
    /// The culture is read at the click and not at construction, so a language chosen on this
    /// screen already counts for the page that opens.
    /// </summary>
    private Button Link(string key, string page) =>
        new(key, () => Host.App.OpenAddress(_addresses.PageOf(page, Host.Texts.Culture)), tone: Tone.Quiet) { Padding = new Edges(10, 8) };
}
