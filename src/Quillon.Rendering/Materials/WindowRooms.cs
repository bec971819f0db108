using Quillon.Rendering.World;

namespace Quillon.Rendering;

/// <summary>
/// What is seen behind the glass of facades. Each room has two pictures, one window bay wide and 0.8 of a storey high. The first shows
/// its back wall; its lowest and highest <see cref="Strip"/> are floor and ceiling, which meet the wall at their inner edge. The second
/// has holes. It stands half way to the wall, and its floor lies <see cref="Foot"/> higher than its lowest row, which stays empty. But its
/// lowest <see cref="Near"/> stands right behind the glass, from <see cref="Sill"/> up to <see cref="Top"/>.
/// </summary>
public sealed class WindowRooms
{
    public const float Strip = 1 / 12f, Near = 0.15f, Foot = 0.03f;

    /// <summary>In storeys.</summary>
    public const float Sill = 0.13f, Top = 0.235f;

    /// <summary>Pixels across a picture at full quality.</summary>
    public const int Size = 384;

    /// <param name="pictures">
    /// The walls of all homes, offices and shops, and then what stands before them, in the same order. Chance decides which home a
    /// window shows, and which office behind glass that is painted blue. Shops are for facades with <see cref="Material.Emission"/>:
    /// the whole part of v is their number. It has the count of all shops added once for those that never let down their grilles, and
    /// twice for those that have nothing on show right behind the glass.
    /// </param>
    /// <param name="openAllNight">So many of the first shops never let down theirs either.</param>
    public WindowRooms(IReadOnlyList<Texture> pictures, int homes, int offices, int shops, int openAllNight)
    {
        foreach (var picture in pictures)
            Layers.LayerOf(picture);
        (Homes, Offices, Shops, OpenAllNight) = (homes, offices, shops, openAllNight);
    }

    /// <summary>Bare walls everywhere.</summary>
    public static WindowRooms Empty { get; } = new([], 0, 0, 0, 0);

    public TextureLayers Layers { get; } = new();
    public int Homes { get; }
    public int Offices { get; }
    public int Shops { get; }
    public int OpenAllNight { get; }
}
