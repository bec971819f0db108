namespace Korvane.Game.Meta.Phone.Services;

/// <summary>Stored with contacts, hence the fixed numbers.</summary>
public enum EContactType
{
    Default = 0,
    Ambulance = 1,
    Police = 2,
    Fire = 3,
    Taxi = 4,
    Bank = 5,
}

/// <summary>Somebody in the phone's book; empty for nobody.</summary>
public readonly record struct ContactData(string Name, uint Number, EContactType Type);

/// <param name="HideInServices">Its name is known, but it stands in no list.</param>
public readonly record struct ServiceContactData(string LocalizationKey, uint Number, EContactType Type, bool HideInServices);

public sealed record ContactsServiceConfig
{
    /// <summary>In everybody's book, before all others.</summary>
    public ContactData[] DefaultContacts { get; init; } = [];

    public ServiceContactData[] ServicesContacts { get; init; } = [];
    public int MaxNameLength { get; init; } = 15;
    public int MaxNumberLength { get; init; } = 9;

    /// <summary>0 where there is none.</summary>
    public uint GetNumber(EContactType type) => Array.Find(ServicesContacts, service => service.Type == type).Number;
}
