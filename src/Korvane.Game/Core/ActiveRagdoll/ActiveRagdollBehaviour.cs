using Quillon;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>Lets a body fall, while it tries to hold a pose.</summary>
public sealed class ActiveRagdollBehaviour : Component;
