using Korvane.Game.Infrastructure.AssetManagement;

namespace Korvane.Content.Delivery;

/// <summary>Something that reaches the game as data.</summary>
/// <param name="Type">The class that the game reads it as.</param>
/// <param name="Name">The asset's reference follows from it, and so does its address.</param>
internal sealed record ContentFile(Type Type, string Name, Func<byte[]> Write)
{
    public Guid Id => AssetKeys.Of(Name).Id;
}
