/*
 * Draws one server as a button: a picture with a dark veil, and over it the name, language tag,
 * state, character count and ping. The constructor sets whatever depends on the server's data, so
 * changed data needs a new card. What changes later comes through SetSelected, SetLayout and
 * SetPing, which LobbyServerRow calls. The card doesn't handle its own click; the row listens for
 * it.
 */
using System.Globalization;
using Korvane.Game.API.Response;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Text;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A server: its name, how full it is, how far away, and whether the player lives there.</summary>
public sealed class LobbyServerCard : Button
{
    /// <summary>
    /// Takes the gradient's index and the two letters. Index 3 with "EN" puts E in the gradient
    /// whose name ends in 3_L and N in the one ending in 3_R.
    /// </summary>
    private const string GradientTagFormat =
        "<gradient=Horizontal Language Gradient {0}_L>{1}</gradient><gradient=Horizontal Language Gradient {0}_R>{2}</gradient>";

    private const float DisabledAlpha = 0.45f;

    private static readonly ButtonLook Resting = Cards.Look(isChosen: false);
    private static readonly ButtonLook Chosen = Cards.Look(isChosen: true);

    /// <summary>
    /// Stays hidden until a ping of zero or more has been set.
    /// </summary>
    private readonly Label _ping = new() { Color = MenuPieces.Soft, Size = 12, Visible = false };
    private readonly Label _title = new() { Role = TextRole.Strong, Wraps = true, MaxLines = 1, Grow = 1 };
    private readonly Label _tag = new() { UsesMarkup = true, Weight = FontWeight.Bold };
    private readonly Row _characters;

    /// <param name="fallback">Shows until the server's own picture has come.</param>
    /// <param name="pictures">Null leaves it with the fallback.</param>
    public LobbyServerCard(ServerData server, Color fallback, RemoteImageLoader? pictures)
    {
        (Server, Look, Justify, Interactable) = (server, Resting, Justify.Start, !server.IsDisabled);
        (_title.Text, _tag.Text, Alpha) = (server.Name, TagOf(server), server.IsDisabled ? DisabledAlpha : 1);

        var cover = new RemotePicture(13, new Panel().Painted(new Surface { Fill = Fill.Horizontal(Palette.Night, fallback) }));
        // The veil is denser on the left, 0.9 against 0.5, where the name begins, so that text
        // stays legible on a bright picture.
        cover.Add(new Panel().Painted(new Surface { Fill = Fill.Horizontal(Palette.Night.WithAlpha(0.9f), Palette.Night.WithAlpha(0.5f)) }).At(Place.Fill()));
        // Not awaited: the card is usable at once and shows its fallback in the meantime.
        cover.ShowAsync(server.BackgroundUrl, pictures).Forget();
        // Added before the texts, so that they lie over the picture.
        Add(cover.Floating(Place.Fill(new Edges(1.5f))));
        Add(new Column(gap: 4)
        {
            new Row(gap: 8) { _title, _tag },
            new Row(gap: 6)
            {
                new Panel().Painted(Surfaces.Round(ColorOf(server))).Sized(8, 8),
                new Label(server.IsDisabled ? "_serverDisabled" : server.LoadKey) { Color = MenuPieces.Soft, Size = 12, Grow = 1 },
                new Row(gap: 2)
                {
                    Pieces.Icon(MaterialIconKind.Account, 14, Palette.Accent),
                    new Label { Text = $"{server.CharacterCount}", Size = 12, Color = Palette.Accent },
                }.Into(out _characters),
                _ping,
            },
        }.Growing());
    }

    public ServerData Server { get; }

    /// <summary>
    /// The pattern fits a tag of exactly two characters; null or another length gives an empty
    /// text. The letters are escaped because the label reads markup, and a "&lt;" would otherwise
    /// be taken for a tag.
    /// </summary>
    internal static string TagOf(ServerData server) => server.LanguageTag is [var left, var right]
        ? string.Format(CultureInfo.InvariantCulture, GradientTagFormat, server.LanguageGradientIndex, Markup.Escape($"{left}"), Markup.Escape($"{right}"))
        : "";

    /// <summary>
    /// Disabled is asked first, or a closed server with a free load would show as good. A load that
    /// is neither free nor medium counts as bad.
    /// </summary>
    internal static Color ColorOf(ServerData server) => server switch
    {
        { IsDisabled: true } => Palette.Faint,
        { Load: EServerLoad.Free } => Palette.Good,
        { Load: EServerLoad.Medium } => Palette.Warning,
        _ => Palette.Bad,
    };

    public void SetSelected(bool isSelected) => Look = isSelected ? Chosen : Resting;

    /// <param name="isWide">There is room for larger type and for all facts.</param>
    public void SetLayout(float width, bool isWide)
    {
        (Width, _title.Size, _tag.Size) = (width, isWide ? 17 : 14, isWide ? 15 : 12);
        // A count of 0 stays hidden even on a wide card.
        _characters.Visible = isWide && Server.CharacterCount > 0;
    }

    /// <summary>A negative number means that it could not be measured.</summary>
    public void SetPing(int milliseconds)
    {
        // 0 is a valid measurement and shows; -1 hides the label, even if an earlier ping was
        // there.
        _ping.Visible = milliseconds >= 0;
        _ping.SetKey(LobbyKeys.PingMilliseconds, milliseconds);
    }
}
