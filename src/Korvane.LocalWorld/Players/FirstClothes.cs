/*
 * Dresses each player as they spawn, copying body variant and clothes from the skin in their
 * character record onto the new body.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Accounts;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Players;

/// <summary>Newcomers wear what they chose when their character was made.</summary>
public sealed class FirstClothes(WorldPlayers players, ICharacterBook characters) : IScopeStart
{
    public void OnScopeStart() => players.Spawning += player =>
    {
        // Without a record the body keeps the look it was built with.
        if (characters.Find(player.CharacterId) is not { } character)
            return;

        var look = player.Get<CustomizationBehaviour>();
        look.Server.BodySkinId = character.Skin.BodyVariant;
        // Sets only the parts the skin lists; others stay untouched.
        foreach (var (part, item) in character.Skin.GetClothes())
            look.Worn[part] = item;
    };
}
