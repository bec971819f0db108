using Korvane.Game.Core.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.WrittenExam;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.NPC.Action;

/// <summary>What a server does when a player chooses an answer.</summary>
public abstract record BaseNpcActionAsset;

/// <summary>Nothing but that the player has listened, for a story that goes on with it.</summary>
public sealed record ListenActionAsset : BaseNpcActionAsset;

/// <summary>Shows other faces.</summary>
public sealed record AppearanceActionAsset : BaseNpcActionAsset;

public sealed record EndJobActionAsset : BaseNpcActionAsset;

public sealed record GiveItemActionAsset(InventoryItemConfig Item, uint Count) : BaseNpcActionAsset;

public sealed record ImpoundLotActionAsset(params PointData[] SpawnPoints) : BaseNpcActionAsset;

/// <param name="ProcessModifier">Units of material for each part.</param>
public sealed record ProcessStealPartsActionAsset(InventoryItemConfig StealPartsItem, InventoryItemConfig MaterialItem, uint ProcessModifier) : BaseNpcActionAsset;

/// <summary>Shows the homes of the city.</summary>
public sealed record RealtorActionAsset : BaseNpcActionAsset;

/// <summary>A route to a place, seen from above.</summary>
public sealed record ShowWayActionAsset(Vector2 Place) : BaseNpcActionAsset;

public sealed record StartJobActionAsset(EJobType Job, NotificationConfig LowLevelNotification, uint MinPlayerLevel = 0) : BaseNpcActionAsset;

public sealed record StartExamActionAsset(ELicenseExamType Exam) : BaseNpcActionAsset;

public sealed record BuyLicenceActionAsset(ELicense Licence) : BaseNpcActionAsset;

/// <summary>Lets a field of the nearest farm.</summary>
public sealed record RentFieldActionAsset : BaseNpcActionAsset;

public sealed record LeaveFieldActionAsset : BaseNpcActionAsset;
