using System.Text.Json;
using Korvane.Content.Interface;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game;
using Korvane.Game.Infrastructure.Localization;
using Quillon;
using Quillon.Assets;
using Quillon.Localization;
using Quillon.Rendering;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

/// <summary>
/// What the start needs in bundles, with the catalogue that lists them: what a content network has to offer. Code that
/// builds things is registered in <see cref="GameTemplates"/> instead; what it works out ahead lies in <see cref="StockBundles"/>.
/// </summary>
public static class GameBundles
{
    private const string Preload = Constants.AddressableLabelNames.Preload;

    /// <summary>A source with the same version has the same values as this program, which needn't read them.</summary>
    public static string VersionOf(int edition = 0) => $"{Stock.Form.Stamp}.{edition}";

    /// <summary>Writes everything into a folder, unless it is there already and whole.</summary>
    /// <param name="edition">With another one no bundle is what it was, as after an update of everything.</param>
    public static void Build(string folder, int edition = 0)
    {
        var version = VersionOf(edition);
        var catalogueFile = Path.Combine(folder, Catalogue.FileName);
        if (IsWhole(folder, version))
            return;

        Directory.CreateDirectory(folder);
        var form = new JsonSerializerOptions(new AssetReaders().Json) { Converters = { new IconNumberConverter() } }; // it knows hundreds of classes, and goes with this call
        var bundles = All(form).ToArray();
        var catalogue = new Catalogue
        {
            Version = version,
            Bundles = [.. bundles.AsParallel().AsOrdered().Select(bundle => bundle.Write(folder, edition))],
            Assets = [.. bundles.SelectMany(bundle => bundle.Assets)],
        };
        AtomicFile.Write(catalogueFile, Json.WriteBytes(catalogue)); // last, since it vouches for the rest
    }

    private static bool IsWhole(string folder, string version)
    {
        if (!File.Exists(Path.Combine(folder, Catalogue.FileName)))
            return false;

        try
        {
            var catalogue = Json.Read<Catalogue>(File.ReadAllBytes(Path.Combine(folder, Catalogue.FileName)));
            if (catalogue?.Version != version)
                return false;
            if (catalogue.Bundles.FirstOrDefault(bundle => bundle != BundleFile.Describe(Path.Combine(folder, bundle.Name))) is not { } damaged)
                return true;

            Log.Warning($"Bundle {damaged.Name} in {folder} is damaged, so all are written again");
        }
        catch (Exception e) when (e is JsonException or FileNotFoundException)
        {
            Log.Warning($"The content in {folder} is damaged and is written again: {e.Message}");
        }

        return false;
    }

    private static IEnumerable<ContentBundle> All(JsonSerializerOptions form)
    {
        yield return new("texts", ["Locale"], [.. Texts(form)]);
        yield return new("tuning", [Preload], [.. GameData.Tuning().Select(data => Data(form, data.Name, data.Value))]);
        yield return new("items", [Preload, Constants.AddressableLabelNames.InventoryItem], [.. GameData.Items().Select(data => Data(form, data.Name, data.Value))]);
        yield return new("pictures", [Preload], [.. CityPictures.All.Select(picture =>
            new ContentFile(typeof(Texture), picture.Name, picture.Read))]);
    }

    private static IEnumerable<ContentFile> Texts(JsonSerializerOptions form)
    {
        Locale[] locales = [GameTexts.English, GameTexts.Russian];
        yield return Data(form, typeof(LocalizationConfig).FullName!, new LocalizationConfig
        {
            LocalizedStringTable = [GameTexts.Table],
            LocalesDates = [.. locales.Select(locale => new LocalesData(locale.Code, locale.Name))],
        });
        foreach (var locale in locales)
            yield return Data(form, StringTable.AddressOf(GameTexts.Table, locale.Code), new StringTable(GameTexts.In(locale)));
    }

    private static ContentFile Data(JsonSerializerOptions form, string name, object data) => new(data.GetType(), name,
        () => JsonSerializer.SerializeToUtf8Bytes(data, data.GetType(), form));
}
