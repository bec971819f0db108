using System.Globalization;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>
/// A person, round and small: a picture where there is one, else the initials on a colour that stays with the name, and a
/// plain head for strangers.
/// </summary>
public sealed class Portrait : Panel
{
    private static readonly Color[] Grounds =
        [.. new[] { "2F6F73", "8A4A5E", "3D5A7A", "6B5B95", "5B7A4A", "9A6A3A", "A0524A", "47698F" }.Select(Color.FromHex)];

    private readonly Image _picture, _head;
    private readonly Label _initials;

    /// <param name="name">Null or empty for a stranger.</param>
    public Portrait(string? name = null, Picture? picture = null, float size = 44)
    {
        (Width, Height) = (size, size);
        Add(_head = Pieces.Icon(MaterialIconKind.Account, size * 0.58f, Palette.Dim).At(Place.Center()));
        Add(_initials = new Label { Size = size * 0.36f, Weight = FontWeight.SemiBold, Place = Place.Center() });
        Add(_picture = new Image { Fit = PictureFit.Cover, Corners = Corners.Round, Place = Place.Fill() });
        Show(name, picture);
    }

    public void Show(string? name, Picture? picture = null)
    {
        var initials = InitialsOf(name);
        _initials.Text = initials;
        _picture.Picture = picture;
        (_picture.Visible, _initials.Visible, _head.Visible) = (picture is not null, picture is null, picture is null && initials.Length == 0);
        Surface = Surfaces.Round(initials.Length == 0 ? Palette.Slate : GroundOf(name!));
    }

    /// <summary>Of the first two words.</summary>
    public static string InitialsOf(string? name) => string.Concat((name ?? "")
        .Split([' ', '_'], StringSplitOptions.RemoveEmptyEntries)
        .Take(2)
        .Select(static word => StringInfo.GetNextTextElement(word).ToUpperInvariant()));

    /// <summary>The same at every start, unlike the hash of a string.</summary>
    private static Color GroundOf(string name) => Grounds[(int)(name.Aggregate(17u, static (sum, sign) => sum * 31 + sign) % Grounds.Length)];
}
