using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>What everybody has to know about a newcomer from the first moment on.</summary>
public sealed class FirstState(WorldPlayers players, ICharacterBook characters) : IScopeStart
{
    public void OnScopeStart() => players.Spawning += player =>
    {
        var state = player.Get<SyncDataFromServer>().Server;
        state.OrderedPlayerId = player.OrderedId;
        state.Gender = characters.Find(player.CharacterId)?.Skin.Gender ?? CustomizationBehaviour.EGender.Male;
        state.HasMovement = true;
        state.VoiceDimension = "";
        player.Get<SyncDataFromClient>().IsGrounded = true; // or each life would begin with a fall
    };
}
