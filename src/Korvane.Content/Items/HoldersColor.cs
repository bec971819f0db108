using Quillon;
using Quillon.Network;
using Quillon.Rendering;

namespace Korvane.Content.Items;

/// <summary>A thing that goes from hand to hand has its holder's own colour, which is the same for all who look.</summary>
internal sealed class HoldersColor : Component
{
    private static readonly PropertyBlock[] Colors =
        [.. "C8503C 2F7F93 F2C14E 22303C 7B8446 E8E2D6 5A3A63".Split(' ').Select(static hex => new PropertyBlock { BaseColor = Color.FromHex(hex) })];

    protected override void OnEnabled() =>
        Object.Get<MeshRenderer>().Properties = Colors[(Object.FindInParent<NetworkObject>()?.NetId ?? 0) % Colors.Length];
}
