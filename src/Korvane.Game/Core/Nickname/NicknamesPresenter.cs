/*
 * Stands between NicknamesService, which decides on names, and the view that draws them. Each
 * change goes into a dictionary first and then to the view if there is one, so that a view
 * attached later can be filled from the dictionary.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Nickname;

/// <param name="Nickname">With markup.</param>
public sealed record NicknameInfo(uint PlayerId, string Nickname, Transform FollowTransform);

/// <summary>Knows all names in the world, also while their screen is closed.</summary>
public sealed class NicknamesPresenter(
    IViewService views, ILocalPlayerProvider players, GameConfig<NicknamesConfig> config)
    : Presenter<NicknamesView>(views.GetViewProvider<NicknamesViewProvider>())
{
    private readonly Dictionary<uint, NicknameInfo> _nicknames = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // The names are shown once the local player has spawned.
        players.GetPlayerOnSpawned(_ => ShowView());
    }

    public void ShowView() => Screen.Show();

    public void HideView() => Screen.Hide();

    public void AddNickname(NicknameInfo info)
    {
        // A second add for the same id replaces the first, along with the transform it follows.
        _nicknames[info.PlayerId] = info;
        View?.AddNickname(info);
    }

    public void SetNickname(uint playerId, string nickname)
    {
        // The transform is known only from AddNickname, so a new name for an unknown id is
        // ignored.
        if (!_nicknames.TryGetValue(playerId, out var info))
            return;

        _nicknames[playerId] = info with { Nickname = nickname };
        View?.SetNickname(playerId, nickname);
    }

    public void RemoveNickname(uint playerId)
    {
        _nicknames.Remove(playerId);
        View?.RemoveNickname(playerId);
    }

    protected override void Attach(NicknamesView view)
    {
        // The view gets its settings first, then the names gathered so far.
        view.Initialize(config.Value);
        foreach (var info in _nicknames.Values)
            view.AddNickname(info);
    }

    protected override void Detach(NicknamesView view) => view.Clear();
}
