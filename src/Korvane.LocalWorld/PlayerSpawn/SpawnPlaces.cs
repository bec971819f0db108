using Korvane.Game.Core.Data;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.PlayerSpawn;

/// <summary>Where players may begin. Features add places of their own, such as a base or a home.</summary>
public sealed class SpawnPlaces
{
    private readonly List<SpawnPlace> _places = [];
    private readonly List<Func<WorldPlayer, bool>> _isAwaited = [];

    /// <param name="find">Null while the player has no such place.</param>
    /// <param name="title">A localization key; only the faction's base needs one.</param>
    public void Add(EPlayerSpawnPositionType type, Func<WorldPlayer, PointData?> find, Func<WorldPlayer, string>? title = null) =>
        _places.Add(new SpawnPlace(type, find, title));

    /// <param name="isAwaited">True for those who have no choice, such as prisoners: they begin where they left off.</param>
    public void AddAwaited(Func<WorldPlayer, bool> isAwaited) => _isAwaited.Add(isAwaited);

    internal SuggestSpawnPlayerOption[] OfferTo(WorldPlayer player) =>
    [
        .. ChoiceOf(player).Select(choice => new SuggestSpawnPlayerOption(choice.Place.Type, choice.Place.Title?.Invoke(player), (int)choice.Place.Type)),
    ];

    /// <summary>Null when the player was not offered such a place.</summary>
    internal PointData? Find(WorldPlayer player, int index) => ChoiceOf(player).FirstOrDefault(choice => (int)choice.Place.Type == index).Point;

    private IEnumerable<(SpawnPlace Place, PointData? Point)> ChoiceOf(WorldPlayer player) => _places.OrderBy(static place => place.Type)
        .Select(place => (place, Point: place.Find(player))).Where(static choice => choice.Point is not null)
        .Take(_isAwaited.Exists(isAwaited => isAwaited(player)) ? 1 : _places.Count);

    private sealed record SpawnPlace(
        EPlayerSpawnPositionType Type, Func<WorldPlayer, PointData?> Find, Func<WorldPlayer, string>? Title);
}
