using Korvane.Game.UI.ViewService;
using Quillon;

namespace Korvane.Content.Delivery;

/// <summary>A screen with its layer and its manners.</summary>
public sealed record ScreenRow(Type Provider, ViewProviderConfig Config, Template Template);
