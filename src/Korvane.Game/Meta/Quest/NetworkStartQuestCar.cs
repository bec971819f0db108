using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon.Network;

namespace Korvane.Game.Meta.Quest;

/// <summary>The boot of the car that the first story begins with. It has a ring of its own, with one thing in it.</summary>
public sealed partial class NetworkStartQuestCar : NetworkComponent;

/// <summary>What players touch of it.</summary>
public sealed class StartQuestCarTriggerMarker : TriggerMarker;
