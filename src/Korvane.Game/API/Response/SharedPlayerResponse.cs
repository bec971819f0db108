// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Response;

public class PlayerNameResponse : BaseResponse;
