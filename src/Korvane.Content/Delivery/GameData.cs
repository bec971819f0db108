/*
 * Turns the tuning and item configs into named objects and finds them by id. Tuning and Items give
 * the name and object pairs, and the first Find gathers both into one table. Each id comes from
 * its name alone, so names must stay the same wherever they are used.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Assets;

namespace Korvane.Content.Delivery;

/// <summary>Tuning and items, by the names of their files in <see cref="GameBundles"/>.</summary>
internal static class GameData
{
    /// <summary>
    /// Two equal names, such as two configs of one type in one scope, make ToDictionary throw at
    /// the first Find.
    /// </summary>
    private static readonly Lazy<Dictionary<Guid, object>> ById = new(static () =>
        Tuning().Concat(Items()).ToDictionary(static data => IdOf(data.Name), static data => data.Value));

    /// <summary>Null for all other files.</summary>
    public static object? Find(Guid id) => ById.Value.GetValueOrDefault(id);

    public static IEnumerable<(string Name, object Value)> Items() =>
        ItemCatalogue.All.Select(static item => ($"Items/{item.Id}", (object)item.ToConfig()));

    public static IEnumerable<(string Name, object Value)> Tuning()
    {
        var (project, menu, game) = (List("Project", GameConfigs.Project), List("Menu", GameConfigs.Menu), List("Game", GameConfigs.Game));
        var container = new ConfigsContainer
        {
            ProjectScopeConfigsRefs = References(project),
            MenuScopeConfigsRefs = References(menu),
            GameScopeConfigsRefs = References(game),
        };
        // The container holds only references; its configs must be listed beside it, or Find would
        // return null for them.
        return [(typeof(ConfigsContainer).FullName!, container), .. project, .. menu, .. game];
    }

    private static (string Name, object Value)[] List(string scope, IReadOnlyList<object> configs) =>
        [.. configs.Select(config => ($"{scope}/{config.GetType().Name}", config))];

    private static AssetReference[] References((string Name, object Value)[] files) =>
        Array.ConvertAll(files, static file => new AssetReference(IdOf(file.Name)));

    private static Guid IdOf(string name) => AssetKeys.Of(name).Id;
}
