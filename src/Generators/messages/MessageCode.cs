/*
 * Starts the code of each message file with the usings and namespace that they share.
 */
namespace Felthaven.Generators.Messages;

static class MessageCode
{
    public static Code Begin() => new Code()
        .Line("using System;")
        .Line("using System.Collections.Generic;")
        .Line()
        .Line("namespace Felthaven.Core.Net.Protocol.Messages;")
        .Line();
}
