// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct FavoriteData(string? Type, string? FavoriteId, int SortOrder);

public class FavoritesResponse : ValidationError
{
    [JsonPropertyName("data")] public FavoriteData[]? Favorites { get; set; }

    /// <summary>
    /// Null Favorites gives an empty array. The order is kept and SortOrder is not applied; an
    /// entry without an id stays in as null.
    /// </summary>
    public string?[] GetArray() => [.. (Favorites ?? []).Select(favorite => favorite.FavoriteId)];
}

/// <summary>
/// Either array can be null, so one change may only add or only delete.
/// </summary>
public record struct FavoritesChangeData(FavoriteData[]? AddUpdate, string[]? Delete);

public record struct FavoritesChangeDataWrapper(FavoritesChangeData Data);
