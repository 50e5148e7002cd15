using Microsoft.AspNetCore.Routing;

namespace Ruzizezare.Server;

/// <summary>A part of the server that answers plain web requests, beside the socket.</summary>
internal interface IWebPages : IPart
{
    void AddTo(IEndpointRouteBuilder web);
}
