/*
 * Builds the home screen with a grid of captioned apps and a bar of tiles without captions at the
 * bottom. Most tiles are made by Tile, which ties a button to a state type; a click raises
 * NavigationPerformed with that type, and the subscriber does the rest. Vehicles and the auction
 * have no state type and raise events of their own, and ShowShortcuts decides whether they can be
 * seen.
 */
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>An app on the home screen.</summary>
public sealed record NavigationButton(Type SerializableType, Button Button);

/// <summary>The home screen: the sun over the sea, and a sign for each app.</summary>
public sealed class MenuScreenView : BaseScreenView
{
    /// <summary>
    /// Filled by Tile while the constructor builds the screen, so it must exist before that. The
    /// vehicle and auction tiles are not in it.
    /// </summary>
    private readonly List<NavigationButton> _navigationButtons = [];
    /// <summary>
    /// Each is the whole column, caption included, so hiding it leaves no lone label behind.
    /// </summary>
    private readonly Widget _vehiclesButton, _auctionButton;

    public MenuScreenView(Label clock) : base("", "22374A")
    {
        Add(Sunset());
        Add(clock.At(Place.Top(Top + 26)));
        Add(new Grid(4, gap: 4, rowGap: 18)
        {
            App<BankState>(MaterialIconKind.Bank, "_phoneApp5", "F2C46B", "C0832B"),
            App<SimState>(MaterialIconKind.Sim, "_phoneApp6", "E48AA4", "A83A5C"),
            Named("_phoneApp9", PhoneLooks.Tile(MaterialIconKind.Car, "E3A36B", "9A5A2C", () => VehiclesClicked?.Invoke())).Into(out _vehiclesButton),
            Named("_phoneAuction", PhoneLooks.Tile(MaterialIconKind.Gavel, "A7B9C6", "4F6473", () => AuctionClicked?.Invoke())).Into(out _auctionButton),
            App<SettingsState>(MaterialIconKind.Cog, "_phoneApp7", "8FA3B0", "485A67"),
        }.At(Place.TopEdge(new Edges(16, Top + 126, 16, 0))));
        Add(new Row(gap: 17, padding: new Edges(13, 13), justify: Justify.Center)
        {
            Tile<DialingState>(MaterialIconKind.Phone, "6FD39A", "1F8F5F"),
            Tile<MessagesState>(MaterialIconKind.Message, "A99BFF", "5F4FD0"),
            Tile<NavigationState>(MaterialIconKind.MapMarker, "6BC1E8", "1F6E9C"),
            Tile<CharacterState>(MaterialIconKind.Account, "6ED0C6", "1F857C"),
        }.Painted(new Surface { Fill = Color.White.WithAlpha(0.14f), Corners = 28 }).At(Place.BottomEdge(new Edges(12, 0, 12, 14))));
    }

    /// <summary>
    /// Carries the state's type, not an instance; the subscriber has to know how to get from one to
    /// the other.
    /// </summary>
    public event Action<Type>? NavigationPerformed;
    public event Action? VehiclesClicked;
    public event Action? AuctionClicked;

    /// <summary>
    /// Sets both at once, so a caller has to give the current value of the one that doesn't change.
    /// </summary>
    public void ShowShortcuts(bool hasVehicles, bool hasAuction) =>
        (_vehiclesButton.Visible, _auctionButton.Visible) = (hasVehicles, hasAuction);

    /// <summary>
    /// Sun, sea and six strips of light that get narrower, fainter and lower. The first is 112 wide
    /// with alpha 0.5 at height 180, the last 37 wide with alpha 0.15 at height 115. They are
    /// shifted by -5 and 5 in turn, as wave % 2 * 10 - 5 gives.
    /// </summary>
    private static Panel Sunset() => new Panel
    {
        new Panel().Painted(new Surface
        {
            Fill = Fill.Vertical(Color.FromHex("FFD79A"), Color.FromHex("F2894B")), Corners = Corners.Round,
            Shadow = new Shadow(Palette.Accent.WithAlpha(0.45f), 70),
        }).Sized(132, 132).At(Place.Center(0, -104)),
        new Panel().Painted(new Surface { Fill = Fill.Vertical(Color.FromHex("1B4A5C"), Color.FromHex("0B141B")) })
            .At(Place.BottomEdge()).Sized(height: 196),
        Enumerable.Range(0, 6).Select(static wave => new Panel()
            .Painted(new Surface { Fill = Palette.Accent.WithAlpha(0.5f - wave * 0.07f), Corners = Corners.Round })
            .Sized(112 - wave * 15, 3).At(Place.Bottom(180 - wave * 13, wave % 2 * 10 - 5))),
    }.At(Place.Fill());

    /// <summary>
    /// Adds a caption to a navigation tile; the bar at the bottom calls Tile directly and so goes
    /// without.
    /// </summary>
    private Column App<TState>(MaterialIconKind icon, string key, string top, string bottom) => Named(key, Tile<TState>(icon, top, bottom));

    private static Column Named(string key, Button tile) =>
        PhoneLooks.Above(new Label(key) { Size = 12, Weight = FontWeight.Medium, TextAlign = 0.5f, Glow = Color.Black.WithAlpha(0.4f) }, tile);

    /// <summary>
    /// TState serves as a key alone: no instance is made, and its type is what a click reports. A
    /// new app that opens a state needs no more than one call with that type.
    /// </summary>
    private Button Tile<TState>(MaterialIconKind icon, string top, string bottom)
    {
        var button = PhoneLooks.Tile(icon, top, bottom, () => NavigationPerformed?.Invoke(typeof(TState)));
        // Names the button's object after the state, such as "BankState", so renaming a state
        // class changes this name too.
        button.Object.Name = typeof(TState).Name;
        _navigationButtons.Add(new(typeof(TState), button));
        return button;
    }
}
