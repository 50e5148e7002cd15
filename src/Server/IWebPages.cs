using Microsoft.AspNetCore.Routing;

namespace Ruzizezare.Server;

/// <summary>A part of the server that answers plain web requests, beside the socket. Every class that implements it is found at the start.</summary>
internal interface IWebPages : IPart
{
    void AddTo(IEndpointRouteBuilder web);
}
