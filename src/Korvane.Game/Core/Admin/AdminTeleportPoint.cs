namespace Korvane.Game.Core.Admin;

public enum EAdminTeleportCategory : byte
{
    Fraction = 0,
    Jobs = 1,
    Business = 2,
    Other = 3,
}

public readonly record struct AdminTeleportCategoryInfo(EAdminTeleportCategory Category, string? Label, bool Localized);

/// <summary>A number from 1 on is shown with the name.</summary>
public readonly record struct AdminTeleportPoint(string? Name, int Number, bool Localized, Vector3 Position);
