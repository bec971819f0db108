using Korvane.Content.Audio.Music;
using Korvane.Content.Audio.Synthesis;
using Korvane.Content.Storage;
using Quillon.Audio;

namespace Korvane.Content.Audio;

/// <summary>One variation of a recipe, as it lies in a stock.</summary>
/// <param name="IsOnOrder">So are the sounds of the menu, which comes before the street's bundles, and songs.</param>
internal sealed record Take(SoundRecipe Recipe, int Variation, bool IsOnOrder)
{
    public string Address => IsOnOrder
        ? Stock.OnOrder(Recipe.Seconds is null ? "clicks" : "music", Name)
        : $"{(Recipe.Seconds is null ? "effects" : "ambience")}/{Name}";

    private string Name => $"{Recipe.Name}-{Variation + 1}";

    public static IEnumerable<Take> AllOf(IEnumerable<SoundFamily> families) =>
        from family in families
        from recipe in family.Recipes
        from variation in Enumerable.Range(0, recipe.Variations)
        select new Take(recipe, variation, family is Effects.InterfaceSounds or MenuMusic || (family is RadioSounds && recipe.Seconds is not null));

    /// <summary>A short one.</summary>
    public PackedClip Get(Stock stock) => stock.Get(Address, () =>
    {
        var (channels, samples) = Render();
        return new PackedClip(channels, samples);
    });

    /// <summary>A long one, as a <see cref="PackedSound"/>.</summary>
    public Stream Read(Stock stock) => stock.Read(Address, () =>
    {
        var (channels, samples) = Render();
        return PackedSound.Pack(channels, samples);
    });

    public void Pack(Stock stock)
    {
        if (Recipe.Seconds is null)
            Get(stock);
        else
            Read(stock).Dispose();
    }

    private (int Channels, short[] Samples) Render()
    {
        var sound = Recipe.Render(new Noise(Recipe.Name.Aggregate(17, static (seed, letter) => seed * 31 + letter) + Variation));
        return (sound.IsMono ? 1 : 2, Mastering.Finish(sound, Recipe));
    }
}
