using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>What a player looks like.</summary>
public interface ICustomizationBehaviour : INetworkSystem;

public sealed partial class CustomizationBehaviour : NetworkComponent, ICustomizationBehaviour;
