using System.Globalization;
using System.Text.Json;
using Korvane.Game.API;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Localization;
using Quillon.Storage;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>Whose number it is. Each character has a book of its own on this device.</summary>
public interface IContactsService
{
    /// <summary>Refused in silence when name or number are too long or missing.</summary>
    void AddContact(string name, uint number);

    void RemoveContact(string name);
    void RemoveContact(uint number);
    void RemoveContact(ContactData contactData);
    bool TryGetContact(uint number, out ContactData contactData);

    /// <summary>Whoever isn't known is called by the number.</summary>
    ContactData GetOrCreateContact(uint number);

    /// <summary>Those in everybody's book can be neither changed nor deleted.</summary>
    bool IsEverybodys(ContactData contact);

    bool ValidateNumber(uint number);
    bool ValidateName(string? name);
    int MaxNameLength { get; }
    int MaxNumberLength { get; }
    ContactData[] GetContacts();
    ContactData[] GetServiceContacts();
}

public sealed class ContactsService(
    GameConfig<ContactsServiceConfig> config, ILocalizationController texts, AccountPersistentService account, Preferences preferences,
    ServiceAddresses addresses)
    : IContactsService, IDisposable
{
    private readonly List<ContactData> _contacts = [];
    private bool _isLoaded;

    public int MaxNameLength => config.Value.MaxNameLength;
    public int MaxNumberLength => config.Value.MaxNumberLength;

    private string ContactsKey => preferences.KeyIn(addresses.World, string.Create(CultureInfo.InvariantCulture, $"Contacts_{account.PlayerId}"));

    public void AddContact(string name, uint number)
    {
        var contact = new ContactData(name, number, EContactType.Default);
        if (!EnsureLoaded() || !ValidateName(name) || !ValidateNumber(number) || IsEverybodys(contact))
            return;

        _contacts.Add(contact);
        SaveContacts();
    }

    public void RemoveContact(string name) => Remove(contact => contact.Name == name);
    public void RemoveContact(uint number) => Remove(contact => contact.Number == number);
    public void RemoveContact(ContactData contactData) => Remove(contact => contact == contactData);

    public bool TryGetContact(uint number, out ContactData contactData)
    {
        EnsureLoaded();
        contactData = _contacts.Find(contact => contact.Number == number);
        if (contactData == default)
            contactData = GetServiceContact(number);
        return contactData != default;
    }

    public ContactData GetOrCreateContact(uint number) =>
        TryGetContact(number, out var contact) ? contact : new(number.ToString(CultureInfo.InvariantCulture), number, EContactType.Default);

    public bool IsEverybodys(ContactData contact) => config.Value.DefaultContacts.Any(known => Translate(known) == contact);

    public bool ValidateNumber(uint number) => number.ToString(CultureInfo.InvariantCulture).Length <= MaxNumberLength;

    public bool ValidateName(string? name) => name is { Length: > 0 } && name.Length <= MaxNameLength;

    public ContactData[] GetContacts()
    {
        EnsureLoaded();
        return [.. config.Value.DefaultContacts.Select(Translate), .. _contacts.OrderBy(static contact => contact.Name, StringComparer.CurrentCulture)];
    }

    public ContactData[] GetServiceContacts() =>
    [
        .. config.Value.ServicesContacts.Where(static service => !service.HideInServices).Select(GetServiceContact)
            .OrderBy(static contact => contact.Name, StringComparer.CurrentCulture),
    ];

    public void Dispose()
    {
        if (_isLoaded)
            SaveContacts();
        _contacts.Clear();
    }

    private void Remove(Predicate<ContactData> match)
    {
        if (!EnsureLoaded() || _contacts.FindIndex(match) is not (>= 0 and var at))
            return;

        _contacts.RemoveAt(at);
        SaveContacts();
    }

    private ContactData GetServiceContact(uint number) =>
        GetServiceContact(Array.Find(config.Value.ServicesContacts, service => service.Number == number));

    /// <summary>Somebody whom everybody knows may have a name in each language.</summary>
    private ContactData Translate(ContactData contact) =>
        GetServiceContact(contact.Number) is var known && known != default ? contact with { Name = known.Name } : contact;

    /// <summary>Translated anew each time, since the language may change.</summary>
    private ContactData GetServiceContact(ServiceContactData service) => service == default
        ? default
        : new(texts.GetFormattedLocalizedString(service.LocalizationKey), service.Number, service.Type);

    /// <summary>False while no character is chosen.</summary>
    private bool EnsureLoaded()
    {
        if (_isLoaded || account.PlayerId == 0)
            return _isLoaded;

        _isLoaded = true;
        _contacts.AddRange((preferences.ReadOrPutAside<List<ContactData>>(ContactsKey) ?? []).Where(contact => !IsEverybodys(contact))); // older games doubled them
        return true;
    }

    private void SaveContacts()
    {
        preferences.Set(ContactsKey, Json.Write(_contacts));
        preferences.Save();
    }
}

internal static class PhonePreferences
{
    /// <summary>
    /// Each world counts its characters from the start, so a guest has a phone in each. Older games had one for all: it is for the
    /// first that is joined.
    /// </summary>
    public static string KeyIn(this Preferences preferences, string? world, string key)
    {
        if (world is null)
            return key;

        var own = $"{key} {world}";
        if (preferences.Has(own) || preferences.GetText(key) is not { Length: > 0 } older)
            return own;

        preferences.Set(own, older);
        preferences.Remove(key);
        return own;
    }

    /// <summary>Null where there is nothing. What can't be read is kept beside it, under another key.</summary>
    public static T? ReadOrPutAside<T>(this Preferences preferences, string key) where T : class
    {
        if (preferences.GetText(key) is not { Length: > 0 } text)
            return null;

        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException e)
        {
            Log.Warning($"{key} is unreadable, so it begins anew", e);
            preferences.Set(key + "_unreadable", text);
            return null;
        }
    }
}
