// Records need this type, and the old framework that the compiler loads generators on does not have it.
#pragma warning disable IDE0130
namespace System.Runtime.CompilerServices;

static class IsExternalInit;
