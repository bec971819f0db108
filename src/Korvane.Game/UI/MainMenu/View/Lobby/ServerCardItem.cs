/*
 * Draws one server as a clickable line with its language, name, characters and load. SetClientCard
 * stores the server and sets each of these parts anew, so the same card can be filled again for
 * another server. ChangeSelected only swaps the look; the card itself doesn't remember whether it
 * is chosen.
 */
using Korvane.Game.API.Response;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A server as one line of a list.</summary>
public sealed class ServerCardItem : Button
{
    private const float FreeLoadFill = 1 / 3f, MediumLoadFill = 2 / 3f, HighLoadFill = 1;

    private readonly Image _language = new(size: 18) { Tint = Palette.Ink };
    private readonly Label _name = new() { Role = TextRole.Strong, Grow = 1 };
    private readonly Row _recentlyPlayed = Pieces.Pill("_serverRecent", Palette.Info);
    private readonly Label _characterCount = new() { Color = Palette.Accent };
    private readonly ProgressBar _load = new() { Width = 54 };
    private readonly Row _characters;

    public ServerCardItem()
    {
        _characters = new Row(gap: 2) { Pieces.Icon(MaterialIconKind.Account, 16, Palette.Accent), _characterCount };
        Add([_language, _name, _recentlyPlayed, _characters, _load]);
        ChangeSelected(false);
        // Reads Server at the moment of the click, so it reports the one set last; before the
        // first SetClientCard that is an empty ServerData.
        Clicked += () => Click?.Invoke(Server);
    }

    public new event Action<ServerData>? Click;

    public ServerData Server { get; private set; } = new();

    public void SetClientCard(ServerData server, bool isRecentlyPlayed)
    {
        (Server, _name.Text, _recentlyPlayed.Visible) = (server, server.Name, isRecentlyPlayed);
        (_characters.Visible, _characterCount.Text) = (server.CharacterCount > 0, $"{server.CharacterCount}");
        _language.Picture = server.LanguageIcon is { } icon ? Icons.Get(icon) : null;
        // Must follow the line above, as it hides the icon when no picture was found for the
        // language.
        _language.Visible = _language.Picture is not null;
        _load.Fill = LobbyServerCard.ColorOf(server);
        // Free gives 1/3 and Medium 2/3; any other value counts as high and fills the bar.
        _load.Value = server.Load switch { EServerLoad.Free => FreeLoadFill, EServerLoad.Medium => MediumLoadFill, _ => HighLoadFill };
    }

    public void ChangeSelected(bool isSelected) => Look = Cards.Look(isSelected);
}
