using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Tasks;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Lets the back end know a new character: the name first, and the look once it is chosen.</summary>
public sealed class CharacterCreationService(
    IClientNetAdapter adapter, LobbyService lobby, SkinCreateDraft draft, FrameTasks tasks)
{
    private const int CreatedPlayerAttempts = 4;
    private const double CreatedPlayerRetryDelaySeconds = 0.4;
    private const int DefaultServerId = 1;

    /// <summary>Null after a success, else a text key.</summary>
    public async Task<string?> PlayerCreateAsync(string firstName, string lastName, bool isPaid)
    {
        try
        {
            var response = await adapter.PlayerCreateAsync(new PlayerCreateData
            {
                FirstName = firstName,
                LastName = lastName,
                ServerId = Math.Max(lobby.SelectedServer?.Id ?? 0, DefaultServerId),
                IsDonate = isPaid,
            });
            return response switch
            {
                null => ApiErrorKeys.Server,
                { HasError: false, Id: >= 1 } => null,
                _ => ApiErrorKeys.ResolvePlayerCreate(response, ApiErrorKeys.Unknown),
            };
        }
        catch (ApiException e)
        {
            Log.Warning("The new character was not stored", e);
            return ApiErrorKeys.ConnectionLost;
        }
    }

    /// <summary>The back end may need a moment before it lists somebody new; null when it took too long.</summary>
    public async Task<PlayerResponseBase?> FindCreatedAsync(string firstName, string lastName)
    {
        for (var attempt = 1; ; attempt++)
        {
            await lobby.LoadCharactersAsync();
            var created = lobby.Characters.FirstOrDefault(character => character.FirstName == firstName && character.LastName == lastName);
            if (created is not null || !lobby.IsConnected || attempt == CreatedPlayerAttempts)
                return created;

            await tasks.RealDelay(CreatedPlayerRetryDelaySeconds);
        }
    }

    /// <summary>Gives the character the look of the creation room. Null after a success, else a text key.</summary>
    public async Task<string?> SkinCreateAsync(PlayerResponseBase character)
    {
        try
        {
            var response = await adapter.PlayerSkinCreateAsync(draft.Data);
            if (response is not { Success: true })
                return ApiErrorKeys.ResolveResponse(response, ApiErrorKeys.Unknown);
        }
        catch (ApiException e)
        {
            Log.Warning($"The look of {character.FirstName} {character.LastName} was not stored", e);
            return ApiErrorKeys.ConnectionLost;
        }

        return null;
    }

    /// <summary>The character as the back end knows it now. Where that lags behind, the chosen look is put on here.</summary>
    public async Task<PlayerResponseBase> ActualizePlayerAsync(PlayerResponseBase character)
    {
        character.Skin = draft.Data.ToPlayerSkin();
        await lobby.LoadCharactersAsync();
        return lobby.Characters.FirstOrDefault(known => known.Id == character.Id && known.Skin.Gender is not null) ?? character;
    }
}
