using Korvane.Content.Audio.Music;
using Korvane.Content.Audio.Synthesis;
using Korvane.Content.Storage;
using Quillon.Audio;

namespace Korvane.Content.Audio;

/// <summary>One variation of a recipe, as it lies in a stock.</summary>
/// <param name="Shelf">Whose others are made at the same time as this.</param>
internal sealed record Take(SoundRecipe Recipe, int Variation, string Shelf)
{
    public const string Ambience = "ambience";

    private const string Short = "effects";

    public string Address => IsOnOrder ? Stock.OnOrder(Shelf, Name) : $"{Shelf}/{Name}";

    /// <summary>So are the sounds of the menu, which comes before the street's bundles, and all long ones.</summary>
    public bool IsOnOrder => Shelf != Short;

    private string Name => $"{Recipe.Name}-{Variation + 1}";

    public static IEnumerable<Take> AllOf(IEnumerable<SoundFamily> families) =>
        from family in families
        from recipe in family.Recipes
        from variation in Enumerable.Range(0, recipe.Variations)
        select new Take(recipe, variation, ShelfOf(family, recipe));

    /// <summary>A short one. Out of a stock it is read when it is first played.</summary>
    public AudioClip Get(Stock stock)
    {
        byte[]? made = null;
        using var file = stock.Read(Address, () => made = Render());
        return made is not null ? new PackedClip(made) : ShelvedClip.Of(file, () => Read(stock));
    }

    /// <summary>As a <see cref="PackedSound"/>.</summary>
    public Stream Read(Stock stock) => stock.Read(Address, Render);

    public void Pack(Stock stock) => Read(stock).Dispose();

    private static string ShelfOf(SoundFamily family, SoundRecipe recipe) => family switch
    {
        Effects.InterfaceSounds => "clicks",
        _ when recipe.Seconds is null => Short,
        MenuMusic or RadioSounds => "music",
        _ => Ambience,
    };

    private byte[] Render()
    {
        var sound = Recipe.Render(new NoiseSource(Recipe.Name.Aggregate(17, static (seed, letter) => seed * 31 + letter) + Variation));
        return PackedSound.Pack(sound.IsMono ? 1 : 2, Mastering.Finish(sound, Recipe));
    }
}
