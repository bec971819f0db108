/*
 * Turns players into the text over their heads and in place of mentions. NetworkNicknameProvider
 * adds and removes the players and reports changed masks and admin flags; changes of friends and
 * of language arrive by events from OnScopeStart until Dispose. Each of these leads to
 * GetNickname, whose result goes to the presenter. Names are worked out anew each time and not
 * stored here, so whatever else comes to influence a name must also trigger UpdateNickname.
 */
using System.Globalization;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Quillon.Interface.Text;
using Quillon.Scopes;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Nickname;

/// <summary>
/// Decides by which name others appear: by their own to those who know them, and as strangers with a number to the rest.
/// A mask makes strangers of friends.
/// </summary>
public sealed class NicknamesService(
    NicknamesPresenter presenter, ILocalizationController texts, IFriendshipService friendship,
    AccountPersistentService account, ILocalPlayerProvider localPlayer, GameConfig<NicknamesConfig> config)
    : INicknamesService, IScopeStart, IDisposable
{
    /// <summary>
    /// The local player is not among them, as NetworkNicknameProvider adds only others.
    /// </summary>
    private readonly Dictionary<uint, IPlayer> _players = []; // by network id

    public void OnScopeStart()
    {
        friendship.FriendsListChanged += UpdateNickname;
        texts.LanguageSwitched += UpdateAll;
    }

    public void Dispose()
    {
        friendship.FriendsListChanged -= UpdateNickname;
        texts.LanguageSwitched -= UpdateAll;
    }

    public void AddNickname(IPlayer player, Transform followTransform)
    {
        var netId = player.NetworkIdentity.NetId;
        // Comes before GetNickname, which looks the player up here and would return an empty name
        // otherwise.
        _players[netId] = player;
        presenter.AddNickname(new NicknameInfo(netId, GetNickname(netId), followTransform));
    }

    public void RemoveNickname(uint playerNetId)
    {
        presenter.RemoveNickname(playerNetId);
        _players.Remove(playerNetId);
    }

    public void UpdateNickname(uint targetNetId)
    {
        // The friends list may name players who have no label here; they are passed over.
        if (_players.ContainsKey(targetNetId))
            presenter.SetNickname(targetNetId, GetNickname(targetNetId));
    }

    /// <summary>With markup, for the label in the world. Empty for nobody.</summary>
    public string GetNickname(uint playerNetId)
    {
        if (!_players.TryGetValue(playerNetId, out var player))
            return "";

        // Escaped before the admin format is applied, so markup inside a name shows as plain text
        // while the colour tag around the label still works.
        var name = Markup.Escape(NameOf(player, config.Value.WorldFormatString));
        return FactsOf(player).IsAdmin
            ? string.Format(CultureInfo.InvariantCulture, config.Value.AdminFormatString, config.Value.AdminLabelColor.WithAlpha(1).ToHex(),
                texts.GetFormattedLocalizedString(config.Value.AdminLabelKey), name)
            : name;
    }

    /// <summary>Empty for nobody.</summary>
    public string GetNicknameByOrderedId(uint playerOrderedId, bool forChat)
    {
        var format = forChat ? config.Value.ChatFormatString : config.Value.WorldFormatString;
        // The player's own name comes from the account, since the search below cannot find it.
        if (localPlayer.Player?.OrderedPlayerId == playerOrderedId)
            return Format(format, account.Nickname, playerOrderedId);

        foreach (var player in _players.Values)
        {
            if (player.OrderedPlayerId == playerOrderedId)
                return NameOf(player, format);
        }

        return "";
    }

    public string ReplaceMentionNicknames(string messageValue, bool forChat) => NicknameUtils.Mention.Replace(messageValue, mention =>
        uint.TryParse(mention.Groups[1].ValueSpan, CultureInfo.InvariantCulture, out var id) && GetNicknameByOrderedId(id, forChat) is { Length: > 0 } name
            ? name
            : mention.Value);

    private string NameOf(IPlayer player, string format)
    {
        // The mask is checked first, so it hides even the name of a friend.
        if (FactsOf(player).HasMask || !friendship.TryGetNickname(player.NetworkIdentity.NetId, out var name))
        {
            name = texts.GetFormattedLocalizedString(player.SyncDataFromServer.Gender == EGender.Female
                ? config.Value.DefaultNicknameFemaleKey
                : config.Value.DefaultNicknameKey);
        }
        else if (name.StartsWith('_')) // the key of somebody who lives here: no player's name begins like that
        {
            name = texts.GetFormattedLocalizedString(name);
        }

        return Format(format, name, player.OrderedPlayerId);
    }

    /// <summary>
    /// Relies on the player carrying the component that NicknameFeature adds; there is no fallback
    /// without it.
    /// </summary>
    private static INetworkNicknameProvider FactsOf(IPlayer player) => player.NetworkProviders.Get<INetworkNicknameProvider>()!;

    private static string Format(string format, string? name, uint id) => string.Format(CultureInfo.InvariantCulture, format, name, id);

    private void UpdateAll()
    {
        // Stranger names and the admin label are translated texts. UpdateNickname leaves _players
        // unchanged, so the loop may run over its keys.
        foreach (var netId in _players.Keys)
            UpdateNickname(netId);
    }
}
