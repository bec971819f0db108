using Korvane.Game.API.Response;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A server: its name, how full it is, how far away, and whether the player lives there.</summary>
public sealed class LobbyServerCard : Button
{
    private static readonly ButtonLook Resting = Cards.Look(isChosen: false);
    private static readonly ButtonLook Chosen = Cards.Look(isChosen: true);

    private readonly Label _ping = new() { Color = Palette.Dim, Size = 13 };
    private readonly Image _cover = new() { Fit = PictureFit.Cover, Place = Place.Fill(), Alpha = 0 };

    /// <param name="pictures">Null leaves it without one.</param>
    public LobbyServerCard(ServerData server, RemoteImageLoader? pictures)
    {
        Server = server;
        Look = Resting;
        Justify = Justify.Start;
        Interactable = !server.IsDisabled;
        Add(new Clip(radius: 13) { _cover, Pieces.Shade(0.62f) }.Floating(Place.Fill(new Edges(1.5f))));
        Add(new Panel().Painted(Surfaces.Round(ColorOf(server))).Sized(9, 9));
        var name = new Row(gap: 8) { new Label { Text = server.Name, Role = TextRole.Strong, Size = 15 }.Growing() };
        Add(new Column(gap: 2)
        {
            name,
            new Row(gap: 10)
            {
                new Label(server.IsDisabled ? "_serverDisabled" : server.LoadKey) { Color = Palette.Dim, Size = 13 },
                _ping,
                new Label { Text = server.LanguageTag, Color = Palette.Dim, Size = 13 },
            },
        }.Growing());
        if (server.CharacterCount > 0)
            name.Add(Pieces.Pill(server.CharacterCount.ToString(), Palette.Accent, isKey: false));
        if (pictures is not null)
            ShowCover(pictures);
    }

    public ServerData Server { get; }

    public void SetSelected(bool isSelected) => Look = isSelected ? Chosen : Resting;

    /// <summary>A negative number means that it could not be measured.</summary>
    public void SetPing(int milliseconds)
    {
        _ping.Visible = milliseconds >= 0;
        _ping.SetKey(LobbyKeys.PingMilliseconds, milliseconds);
    }

    private async void ShowCover(RemoteImageLoader pictures)
    {
        if (await pictures.LoadAsync(Server.BackgroundUrl) is not { } picture || IsDestroyed)
            return;

        _cover.Picture = picture;
        _cover.FadeTo(1, 0.25f);
    }

    private static Color ColorOf(ServerData server) => server switch
    {
        { IsDisabled: true } => Palette.Faint,
        { Load: EServerLoad.Free } => Palette.Good,
        { Load: EServerLoad.Medium } => Palette.Warning,
        _ => Palette.Bad,
    };
}
