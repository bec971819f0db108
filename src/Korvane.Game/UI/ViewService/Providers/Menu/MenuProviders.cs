using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.Welcome;

namespace Korvane.Game.UI.ViewService.Providers.Menu;

public sealed class IntroductionViewProvider : BaseViewProvider<IntroductionView>;
public sealed class WelcomeViewProvider : BaseViewProvider<WelcomeView>;
public sealed class AuthorizationViewProvider : BaseViewProvider<AuthorizationView>;
public sealed class LobbyViewProvider : BaseViewProvider<LobbyView>;
public sealed class CreationRoomViewProvider : BaseViewProvider<CreationRoomView>;
