using Quillon.Rendering.World;

namespace Quillon.Rendering;

/// <summary>
/// What is seen behind the glass of facades. Each picture is one window bay wide and has two parts. Its lowest
/// <see cref="Foreground"/> stands right behind the glass, from 0.1 to 0.5 of the storey's height, and has holes; it is
/// left out without <see cref="QualitySettings.Relief"/>. The rest covers the walls of the room from 0.075 to 0.825; its first and last rows are the colours of floor and ceiling.
/// On the walls of shops it covers only 0.1 to 0.675 and half a bay. There its rows from 0.15 to 0.55 and on to 0.95 of its height
/// begin with another thing in each window, so that no two show the same.
/// </summary>
public sealed class WindowRooms
{
    public const float Foreground = 0.375f;

    /// <summary>Pixels across a picture at full quality.</summary>
    public const int Size = 384;

    /// <param name="homes">Chance decides which one a window shows.</param>
    /// <param name="offices">The same, behind glass that is painted blue.</param>
    /// <param name="shops">For facades with <see cref="Material.Emission"/>: the whole part of v is the number of the shop.</param>
    /// <param name="openAllNight">So many of the first shops never let down their grilles; nor does any whose v has the count of all shops added.</param>
    public WindowRooms(IReadOnlyList<Texture> homes, IReadOnlyList<Texture> offices, IReadOnlyList<Texture> shops, int openAllNight)
    {
        foreach (var picture in homes.Concat(offices).Concat(shops))
            Layers.LayerOf(picture);
        (Homes, Offices, Shops, OpenAllNight) = (homes.Count, offices.Count, shops.Count, openAllNight);
    }

    /// <summary>Bare walls everywhere.</summary>
    public static WindowRooms Empty { get; } = new([], [], [], 0);

    public TextureLayers Layers { get; } = new();
    public int Homes { get; }
    public int Offices { get; }
    public int Shops { get; }
    public int OpenAllNight { get; }
}
