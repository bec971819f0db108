using Korvane.Content.Audio;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Minigames.DropboxMinigame;
using Korvane.Game.UI.Design;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Jobs;

/// <summary>Honest work: its words, points, games and screens.</summary>
public sealed class JobsContent : FeatureContent
{
    private static readonly MinigamesScreenConfig Blink = new()
    {
        WinColor = Palette.Good.WithAlpha(0.28f), LoseColor = Palette.Bad.WithAlpha(0.28f), BlinkDuration = 0.8f,
    };

    public override IEnumerable<GameText> Texts => JobTexts.All;
    public override IEnumerable<SoundFamily> Sounds => [new PortSounds()];
    public override IEnumerable<object> Tuning => [PortTable.Config];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("dropbox", static () => new DropboxMinigameView()),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        Add(assets, PortTable.PickUp, JobPoints.BuildCarry);
        Add(assets, PortTable.PutDown, JobPoints.BuildCarry);
        Add(assets, PortTable.Game, static () => DropboxMinigame.Build(Blink));
    }
}
