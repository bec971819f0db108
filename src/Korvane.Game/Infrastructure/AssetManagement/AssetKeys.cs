using System.Security.Cryptography;
using System.Text;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>Assets made by code have names; their reference follows from the name, the same on every machine.</summary>
public static class AssetKeys
{
    public static AssetReference Of(string name) => new(new Guid(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 16)));

    /// <summary>For what there is one of for each class: a screen, a configuration.</summary>
    public static AssetReference Of<T>() => Of(typeof(T).FullName!);
}
