/*
 * A panel that joins either the server whose address is typed in or the world that the program
 * runs itself. Construct has to come first: it remembers the network manager's address as the own
 * world and offers it in the field. Both buttons and the field's Submitted event lead to Start,
 * which points the manager at the target, starts the client and loads the game scene. Text that
 * can't be parsed gets no further than StartClient.
 */
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.Bootstrap;

/// <summary>Takes a developer straight to a game server, without the menu.</summary>
public sealed class ClientStarter : Canvas
{
    private readonly TextInput _address = new("_starterAddress", icon: Icons.Get(MaterialIconKind.Lan)) { SelectsAllOnFocus = true };
    private readonly Label _fault = new("_starterFault", TextRole.Caption) { Color = Palette.Bad, Wraps = true, Visible = false };
    private NetworkManagerService _networkManagerService = null!; // Construct fills these before any click
    private ISceneLoader _sceneLoader = null!;
    private ServerAddress _ownWorld;

    public ClientStarter()
    {
        FreesCursor = true;
        _address.Submitted += _ => StartClient();
        Add(new Column(gap: 18, padding: 32)
        {
            new Label("_starterTitle", TextRole.Heading),
            new Label("_starterHint") { Color = Palette.Dim, Wraps = true },
            _address,
            _fault,
            new Row(gap: 12)
            {
                new Button("_starterHost", StartHost).Growing(),
                new Button("_starterClient", StartClient, tone: Tone.Accent).Growing(),
            },
        }.Painted(Surfaces.Glass).At(Place.Center()).Sized(460));
    }

    public void Construct(NetworkManagerService networkManagerService, ISceneLoader sceneLoader)
    {
        (_networkManagerService, _sceneLoader) = (networkManagerService, sceneLoader);
        var manager = networkManagerService.Instance!;
        // Read now, because Start overwrites the manager's address and port, and StartHost still
        // needs the first ones.
        _ownWorld = new(manager.NetworkAddress, (ushort)manager.Port);
        _address.Text = _ownWorld.ToString();
    }

    private void StartClient()
    {
        // The label's visibility doubles as the result of the parsing, so a good address also
        // hides the fault of the try before.
        _fault.Visible = !ServerAddress.TryParse(_address.Text, out var address);
        if (_fault.Visible)
            Log.Warning($"\"{_address.Text}\" is no host with a port");
        else
            Start(address);
    }

    /// <summary>The world that the program has started is a host of its own, which we join like any other.</summary>
    private void StartHost() => Start(_ownWorld);

    private void Start(ServerAddress address)
    {
        var manager = _networkManagerService.Instance!;
        (manager.NetworkAddress, manager.Port) = (address.Host, address.Port);
        if (address != _ownWorld)
            manager.ServerKey = null; // developers know whom they visit
        // It is given no target, so address and port must be in the manager by now.
        manager.StartClient();
        _sceneLoader.LoadAddressable(Constants.Scene.Game);
    }
}
