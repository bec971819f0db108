using Korvane.Game.API;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Storage;

namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>Stands in the way until the player has a version that may play, or asks for another check.</summary>
public sealed class ClientVersionBlockScreen : Canvas
{
    private static readonly LocalizedText ClosedHint = new("_loaderClosedHint", "The game may not write to the folder below. Change that, then start it again.");

    private readonly Image _icon = new() { Width = 44, Height = 44, Tint = Palette.Accent };
    private readonly LoaderLocalizedLabel _title = new(TextRole.Heading);
    private readonly LoaderLocalizedLabel _text = new(TextRole.Body) { Wraps = true, Color = Palette.Dim };
    private readonly LoaderLocalizedLabel _action = new(TextRole.Strong) { Color = Palette.OnAccent };
    private readonly Button _button;
    private Action? _run; // what the button does

    public ClientVersionBlockScreen()
    {
        (Order, FreesCursor) = (10, true);
        _button = new Button(onClick: () => _run?.Invoke(), tone: Tone.Accent) { Shortcut = "enter" };
        _button.Add(_action);
        Add(Pieces.Shade(0.45f));
        Add(new Column(gap: 16, padding: 32) { _icon, _title, _text, _button }
            .Painted(Surfaces.Glass).At(Place.Center()).Sized(460));
        Visible = false;
    }

    /// <summary>Without a page to send the player to there is no button.</summary>
    public void ShowUpdateRequired(string storeUrl)
    {
        Show(MaterialIconKind.Update, new(LoaderLocalizationKeys.UpdateRequired, "Update required"),
            new(LoaderLocalizationKeys.UpdateMessage, "Your game and this city are of different versions. Both need the newer one."),
            new(LoaderLocalizationKeys.UpdateButton, "Get the update"), () => Host.App.OpenAddress(storeUrl));
        _button.Visible = !string.IsNullOrWhiteSpace(storeUrl);
    }

    public void ShowCheckFailed(Action retry)
    {
        Show(MaterialIconKind.LanDisconnect, new(LoaderLocalizationKeys.VersionCheckFailed, "Version check failed"),
            new("_loaderNoAnswer", "Nobody answers. Check your connection, then try again."),
            new("_loaderRetryButton", "Try again"), retry);
        _button.Visible = true;
    }

    /// <summary>Somebody answers there, but can't prove to be the world that the player was told of.</summary>
    public void ShowWrongAddress()
    {
        Show(MaterialIconKind.LinkVariantOff, new("_loaderWrongAddress", "The address doesn't fit"),
            new("_loaderWrongAddressHint", "It isn't whole, or the world has a new one. Ask whoever runs the world for it, then start the game with that."),
            new("_loaderQuitButton", "Close the game"), Host.App.Quit);
        _button.Visible = true;
    }

    /// <summary>Nothing more can be tried in this run.</summary>
    /// <param name="isClosed">The game may not write to its folder, which stands below.</param>
    /// <param name="isSourceOutOfRoom">The world that the player joins can't store what it should send.</param>
    public void ShowGivenUp(bool isClosed, bool isSourceOutOfRoom)
    {
        Show(MaterialIconKind.AlertOutline, new("_loaderGivenUp", "We didn't make it"),
            isClosed ? ClosedHint
                : isSourceOutOfRoom ? new("_loaderSourceFullHint", "This world's disk is full, or closed to it. Whoever runs it has to make room there; then start the game again.")
                : new("_loaderGivenUpHint", "What has arrived is kept. Start the game again, and it goes on from there."),
            new("_loaderQuitButton", "Close the game"), Host.App.Quit);
        _button.Visible = true;
    }

    /// <summary>Nobody will ever answer. A world that can't be read may only be in use.</summary>
    public void ShowWorldFailed(Exception fault)
    {
        Show(MaterialIconKind.HomeAlertOutline, new("_loaderWorldFailed", "Your world didn't open"),
            ApiClient.FindInnerException<NewerSaveException>(fault) is not null
                ? new("_loaderWorldNewer", "A newer version of the game has saved this world, and only such a one can open it. Nothing was changed.")
            : ApiClient.FindInnerException<ClosedFolderException>(fault) is not null ? ClosedHint
            : ApiClient.FindInnerException<IOException>(fault) is not null || ApiClient.FindInnerException<UnauthorizedAccessException>(fault) is not null
                ? new("_loaderWorldHeld", "Another program holds your saved world. Wait until it is done, then start the game again.")
                : new("_loaderWorldBroken", "Start the game again. If that doesn't help, debug.log tells why."),
            new("_loaderQuitButton", "Close the game"), Host.App.Quit);
        _button.Visible = true;
    }

    public void Hide() => Visible = false;

    private void Show(MaterialIconKind icon, LocalizedText title, LocalizedText text, LocalizedText action, Action run)
    {
        _run = run;
        _icon.Picture = Icons.Get(icon);
        (_title.Content, _text.Content, _action.Content) = (title, text, action);
        Visible = true;
    }
}
