using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.UI.PopUp;

/// <summary>A question whose texts are fixed in a feature's configuration.</summary>
public sealed record NetworkPopUpConfig(NetworkPopUpData Data);
