using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Network;
using Quillon;
using Quillon.Assets;

namespace Korvane.Content.Delivery;

/// <summary>
/// All that one feature brings to what is seen, heard and tuned: a small class in the feature's folder, and one line in
/// <see cref="FeatureContents"/>. Override what the feature has.
/// </summary>
public abstract class FeatureContent
{
    public virtual IEnumerable<GameText> Texts => [];

    /// <summary>Made by <see cref="GameScreens.Row"/>.</summary>
    public virtual IEnumerable<ScreenRow> Screens => [];

    public virtual IEnumerable<ScreenRow> MenuScreens => [];

    /// <summary>One object for each class of configuration that services of the city ask for.</summary>
    public virtual IEnumerable<object> Tuning => [];

    public virtual IEnumerable<object> MenuTuning => [];
    public virtual IEnumerable<object> ProjectTuning => [];

    /// <summary>Things that the game makes by reference.</summary>
    public virtual void AddTemplates(AssetSystem assets, Stock? stock)
    {
    }

    /// <summary>Adds what can be seen, heard and touched to a networked object of this feature.</summary>
    public virtual void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
    }
}
