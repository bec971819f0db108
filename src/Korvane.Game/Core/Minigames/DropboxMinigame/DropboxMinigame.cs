using Korvane.Game.Core.Minigames.MinigamesService;

namespace Korvane.Game.Core.Minigames.DropboxMinigame;

/// <summary>Crates are set down until enough of them lie still. It has no end but that: a lost one costs only time.</summary>
public sealed class DropboxMinigame : MinigameBase
{
    private readonly DropboxMinigameView _dropboxMiniGameView = new();

    public DropboxMinigameConfig Config { get; init; } = new();

    public static GameObject Build(MinigamesScreenConfig screen)
    {
        var root = new GameObject("Dropbox");
        var game = new DropboxMinigame { ScreenConfig = screen };
        root.Add(game);
        root.Add(game._dropboxMiniGameView.Object);
        return root;
    }

    public override void StartMinigame(IMinigameParameters? parameters)
    {
        _dropboxMiniGameView.AllBoxesPlaced += Win;
        _dropboxMiniGameView.BoxRemoved += Vibrate;
        _dropboxMiniGameView.Activate(Config);
    }

    public override void StopMinigame()
    {
        _dropboxMiniGameView.AllBoxesPlaced -= Win;
        _dropboxMiniGameView.BoxRemoved -= Vibrate;
        _dropboxMiniGameView.Deactivate();
    }

    protected override void OnDestroyed() => EndGame(false);
}
