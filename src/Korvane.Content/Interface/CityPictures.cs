using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Content.Interface;

/// <summary>Views of the city, taken in the game itself, for screens without a world behind them.</summary>
public sealed record CityPicture(string File)
{
    /// <summary>Names the asset.</summary>
    public string Name => $"Pictures/{File}";

    public AssetReference Reference => AssetKeys.Of(Name);

    public byte[] Read()
    {
        using var stream = typeof(CityPicture).Assembly.GetManifestResourceStream(Name)
            ?? throw new FileNotFoundException($"The program was built without {Name}");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}

public static class CityPictures
{
    /// <summary>The first thing that a player sees.</summary>
    public static CityPicture Front { get; } = new("front.jpg");

    /// <summary>Change behind the curtain.</summary>
    public static IReadOnlyList<CityPicture> Views { get; } = [new("downtown.jpg"), new("mole.jpg"), new("bridge.jpg")];

    /// <summary>Delivered with the game.</summary>
    public static IReadOnlyList<CityPicture> All { get; } = [Front, .. Views];

    /// <summary>For the paper, by the number of the piece. A back end sends them to whoever reads it.</summary>
    public static CityPicture News(int piece) => new($"news{piece}.jpg");
}
